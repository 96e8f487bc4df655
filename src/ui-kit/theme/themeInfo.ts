/** What a tenant's record says about looks: its colours with darker shades, logo and background picture. */
import type { BranchRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";
import { convertColorLum, convertColorOpacity, getColorLum, mixColors } from "./colors";

/** Everything after `bgImg` is present only when the tenant has a background colour. */
export interface ThemeInfo {
  logoURL?: string;
  bgImg?: string;
  bgColor?: string;
  textColor?: string;
  /** 0 to 255. */
  bgColorLum?: number;
  bgColorDarkened1?: string;
  /** The tenant's colour for text and icons on white. */
  bgColorDarkened2?: string;
  bgColorDarkened2Opaque?: string;
  outlineColor?: string;
  tooLightBg?: boolean;
}

/** By default the tenant of the session, before sign-in that of the build. */
export function getThemeInfo(branch: BranchRecord | null | undefined = authMgr.getBranch(true)): ThemeInfo {
  const { compact, original } = branch?.config?.backgroundImage ?? {};
  const { backgroundColor, textColor } = branch?.colors ?? {};
  return {
    logoURL: branch?.image?.icon?.url,
    bgImg: (compact ?? original)?.url,
    ...(backgroundColor && { textColor, ...shadesOf(backgroundColor) }),
  };
}

function shadesOf(bgColor: string): ThemeInfo {
  const bgColorLum = getColorLum(bgColor);
  const bgColorDarkened1 = bgColorLum > 240 ? convertColorLum(bgColor, -0.1) : bgColor;
  const linkColor = App.getWhitelabelOption("linkColor") as string | undefined;
  return {
    bgColor,
    bgColorLum,
    bgColorDarkened1,
    bgColorDarkened2: linkColor || (bgColorLum > 160 ? convertColorLum(bgColor, -0.5) : bgColor),
    bgColorDarkened2Opaque: convertColorOpacity(bgColorDarkened1, 0.8),
    outlineColor: convertColorLum(bgColor, -0.8),
    tooLightBg: bgColorLum > 250,
  };
}

export interface EnhancedTheme {
  bgColor?: string;
  bgColorOpaque?: string;
  bgColorHover?: string;
  bgColorDarkened1?: string;
  bgColorDarkened2?: string;
  textColor?: string;
}

const adminTheme = {
  bgColor: "#00a4fd",
  bgColorOpaque: "rgba(0, 164, 253, 0.8)",
  bgColorHover: "rgb(51, 182, 253)",
  bgColorDarkened1: "#00a4fd",
  bgColorDarkened2: "#00a4fd",
  textColor: "#fff",
};

/** Without a tenant colour the theme has none either. */
export function getEnhancedClientTheme<Extra extends object>(extra?: Extra): EnhancedTheme & Extra {
  const { bgColor, bgColorDarkened1, bgColorDarkened2, bgColorDarkened2Opaque, textColor } = getThemeInfo();
  const theme: EnhancedTheme = {
    bgColor,
    bgColorOpaque: bgColorDarkened2Opaque,
    bgColorHover: bgColorDarkened1 && mixColors("#ffffff", bgColorDarkened1, 0.8),
    bgColorDarkened1,
    bgColorDarkened2,
    textColor,
  };
  return { ...theme, ...extra } as EnhancedTheme & Extra;
}

export function getEnhancedAdminTheme<Extra extends object>(extra?: Extra): EnhancedTheme & Extra {
  return { ...adminTheme, ...extra } as EnhancedTheme & Extra;
}

/** The look of the front end in use: the fixed admin theme in the admin panel, else the tenant's. */
export function getEnhancedTheme<Extra extends object>(extra?: Extra): EnhancedTheme & Extra {
  return authMgr.isAdminPanel() ? getEnhancedAdminTheme(extra) : getEnhancedClientTheme(extra);
}
