/** Carries the tenant's look into the kit theme, at start and whenever the session's tenant changes. */
import { type ReactNode, useMemo } from "react";
import { getClientAdapter } from "../../core/adapters/client";
import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";
import { ImageUtil } from "../images/ImageUtil";
import { getHeaderLogoSize } from "./headerLogoSize";
import type { KitTheme } from "./KitTheme";
import { type ThemeInfo, getThemeInfo } from "./themeInfo";
import { KitThemeProvider, getKitTheme, setKitTheme, useKitTheme } from "./ThemeStore";
import { applyTheming } from "./theming";

/** Called once at start, after the first `applyTheming`. */
export function initClientTheme(): void {
  authMgr.on("branchChanged", () => {
    applyClientTheme();
    void applyTheming(authMgr.getBranch(true));
  });
  applyClientTheme();
}

/** Leaves the store alone when the tenant looks as before, so that nothing renders again. */
function applyClientTheme(): void {
  const theme = getKitTheme();
  const themeInfo = getThemeInfo();
  const info = { ...themeInfo, logoURL: headerLogo(themeInfo) };
  if (!Object.entries(info).some(([key, value]) => theme[key as keyof ThemeInfo] !== value)) return;
  setKitTheme({
    ...theme,
    ...info,
    colors: withClientColors(theme.colors, info),
    zIndex: { ...theme.zIndex, backdrop: 310, dialog: 320 },
    client: getClientAdapter(),
  });
}

function headerLogo({ logoURL }: ThemeInfo): string {
  if (!logoURL) return "";
  return ImageUtil.resizeImage(logoURL, { cMode: "limit", adjustToRetina: true, ...getHeaderLogoSize(App) });
}

/** A tenant without a colour leaves the one that was there. */
function withClientColors(colors: KitTheme["colors"], info: ThemeInfo): KitTheme["colors"] {
  return {
    ...colors,
    clientPrimary: info.bgColor || colors.clientPrimary,
    clientPrimaryA11y: info.bgColorDarkened2 || colors.clientPrimaryA11y,
    clientSecondary: info.textColor || colors.clientSecondary,
    clientSecondaryA11y: info.textColor || colors.clientSecondaryA11y,
  };
}

/** The current kit theme; with `force`, the current tenant's look is laid over it. */
export function useClientTheme(force = false): KitTheme {
  const theme = useKitTheme();
  return useMemo(() => {
    if (!force) return theme;
    const info = getThemeInfo();
    return { ...theme, ...info, colors: withClientColors(theme.colors, info) };
  }, [theme, force]);
}

export interface ClientThemeProviderProps {
  /** Shows the tree in the tenant's colours whatever the theme around it says. */
  forceClientTheme?: boolean;
  theme?: KitTheme;
  children?: ReactNode;
}

export function ClientThemeProvider({
  forceClientTheme,
  theme,
  children,
}: ClientThemeProviderProps): ReactNode {
  const clientTheme = useClientTheme(forceClientTheme);
  return <KitThemeProvider theme={forceClientTheme ? clientTheme : theme}>{children}</KitThemeProvider>;
}
