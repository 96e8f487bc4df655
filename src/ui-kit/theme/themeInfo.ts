/** What a tenant's record says about looks: its colours with darker shades, logo and background picture. */
import type { BranchRecord } from "../../core/api/records";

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

export interface EnhancedTheme {
  bgColor?: string;
  bgColorOpaque?: string;
  bgColorHover?: string;
  bgColorDarkened1?: string;
  bgColorDarkened2?: string;
  textColor?: string;
}

export function getThemeInfo(_branch?: BranchRecord | null): ThemeInfo {
  return {};
}

export function getEnhancedClientTheme<Extra extends object>(extra?: Extra): EnhancedTheme & Extra {
  return { ...extra } as EnhancedTheme & Extra;
}

export function getEnhancedAdminTheme<Extra extends object>(extra?: Extra): EnhancedTheme & Extra {
  return { ...extra } as EnhancedTheme & Extra;
}

/** The look of the front end in use: the fixed admin theme in the admin panel, else the tenant's. */
export function getEnhancedTheme<Extra extends object>(extra?: Extra): EnhancedTheme & Extra {
  return getEnhancedClientTheme(extra);
}
