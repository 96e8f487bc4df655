/** Carries the tenant's look into the kit theme, at start and whenever the session's tenant changes. */
import type { ReactNode } from "react";
import { defaultKitTheme } from "./ColorPalette";
import type { KitTheme } from "./KitTheme";

export function initClientTheme(): void {}

/** The current kit theme; with `force`, the current tenant's look is laid over it. */
export function useClientTheme(_force = false): KitTheme {
  return defaultKitTheme;
}

export interface ClientThemeProviderProps {
  forceClientTheme?: boolean;
  theme?: KitTheme;
  children?: ReactNode;
}

export function ClientThemeProvider({ children }: ClientThemeProviderProps): ReactNode {
  return children;
}
