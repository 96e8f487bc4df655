/** The kit theme of this window, shared with embedded front ends, and its way down a component tree. */
import { ThemeProvider } from "@emotion/react";
import type { ReactNode } from "react";
import { useValueStore } from "../../core/adapters/adapterStore";
import { defaultKitTheme } from "./ColorPalette";
import type { KitTheme } from "./KitTheme";
import { themeStore } from "./windowTheme";

declare module "@emotion/react" {
  /** What styled elements receive; empty outside a provider. */
  export interface Theme extends Partial<KitTheme> {}
}

if (!themeStore.get()) themeStore.set(defaultKitTheme);

export const getKitTheme = (): KitTheme => themeStore.get() ?? defaultKitTheme;
export const getTheme = getKitTheme;
export const setKitTheme = (theme: KitTheme): void => themeStore.set(theme);
export const useKitTheme = (): KitTheme => useValueStore(themeStore) ?? defaultKitTheme;

export interface KitThemeProviderProps {
  /** Default: the window's theme. */
  theme?: KitTheme;
  children?: ReactNode;
}

export function KitThemeProvider({ theme, children }: KitThemeProviderProps): ReactNode {
  const windowTheme = useKitTheme();
  return <ThemeProvider theme={() => theme ?? windowTheme}>{children}</ThemeProvider>;
}
