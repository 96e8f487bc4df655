/**
 * Makes the app's colours out of the two that a tenant chose, so that text on them and in them stays readable
 * whatever the tenant's taste.
 */
import {
  contrast,
  darkenUntilReadable,
  isReadable,
  mixColors,
  parseColor,
  readableText,
  toHex,
} from "./colors";
import type { ThemeInfo } from "./themeInfo";

export interface TenantColors {
  primary: string;
  onPrimary: string;
  primaryHover: string;
  accent: string;
  accentSoft: string;
}

/** The darkest quiet surface on which links and icons stand. */
const hoveredSurface = "#ebedf0";

const mix = (first: string, second: string, share: number) =>
  toHex(parseColor(mixColors(first, second, share)));

/** Nothing when the tenant has no colour: the app keeps its own. */
export function tenantColors({ bgColor, textColor, bgColorDarkened2 }: ThemeInfo): TenantColors | undefined {
  if (!bgColor) return undefined;
  // A white or nearly white tenant shows its colour in its text.
  const isPale = contrast(bgColor, "#ffffff") < 1.15;
  const brand = isPale ? (textColor ?? "#1c2127") : bgColor;
  const { background, text } = readablePair(brand, isPale ? "#ffffff" : (textColor ?? "#ffffff"));
  const accentSoft = mix("#ffffff", brand, 0.08);
  const backdrop =
    contrast(accentSoft, "#ffffff") > contrast(hoveredSurface, "#ffffff") ? accentSoft : hoveredSurface;
  return {
    primary: background,
    onPrimary: text,
    primaryHover: mix(background, text === "#000000" ? "#ffffff" : "#000000", 0.12),
    accent: darkenUntilReadable(isPale ? brand : (bgColorDarkened2 ?? brand), backdrop),
    accentSoft,
  };
}

/**
 * A filled area with readable text. Where the tenant's own pair is too weak, the area gets a little darker;
 * where that would turn yellow into brown, the text turns dark instead.
 */
export function readablePair(background: string, text: string): { background: string; text: string } {
  const area = toHex(parseColor(background));
  const ink = toHex(parseColor(text));
  if (isReadable(ink, area)) return { background: area, text: ink };
  if (contrast(ink, "#ffffff") < 1.5) {
    for (let share = 0.02; share <= 0.32; share += 0.02) {
      const darker = mix(area, "#000000", share);
      if (isReadable(ink, darker)) return { background: darker, text: ink };
    }
  }
  return { background: area, text: readableText(ink, area) };
}
