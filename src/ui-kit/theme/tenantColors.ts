/**
 * Makes the app's colours out of the two that a tenant chose, so that text on them and in them stays readable
 * whatever the tenant's taste.
 */
import { ColorPalette } from "./ColorPalette";
import {
  _rgbToHsl,
  contrast,
  darkenUntilReadable,
  isReadable,
  mixColors,
  parseColor,
  readableText,
  toHex,
} from "./colors";
import type { ThemeInfo } from "./themeInfo";

/** The custom properties `--color-*` that follow the tenant; `tokens.color` says what each is for. */
export interface TenantColors {
  bar: string;
  onBar: string;
  primary: string;
  onPrimary: string;
  primaryHover: string;
  accent: string;
  accentSoft: string;
}

interface Pair {
  background: string;
  text: string;
}

/** Nothing when the tenant has no colour: the app keeps its own. */
export function tenantColors({ bgColor, textColor, bgColorDarkened2 }: ThemeInfo): TenantColors | undefined {
  if (!bgColor) return undefined;
  const bar = readablePair(bgColor, textColor || ColorPalette.textLight);
  // White on white would be no button: a white tenant shows its colour in its text.
  const brand = [bgColor, textColor].find((color) => color && !isPale(color)) ?? ColorPalette.text;
  const primary = brand === bgColor ? bar : readablePair(brand, ColorPalette.textLight);
  const accentSoft = mix("#ffffff", brand, 0.08);
  const darkestSurface = darker(accentSoft, ColorPalette.backgroundLevel2);
  return {
    bar: bar.background,
    onBar: bar.text,
    primary: primary.background,
    onPrimary: primary.text,
    primaryHover: hovered(primary),
    accent: darkenUntilReadable((brand === bgColor && bgColorDarkened2) || brand, darkestSurface),
    accentSoft,
  };
}

/**
 * A filled area with readable text. Where the given pair is too weak for light text, the area gets a little
 * darker; where that would turn orange into brown, or is not enough, the text turns dark instead.
 */
export function readablePair(background: string, text: string): Pair {
  const area = toHex(parseColor(background));
  const ink = toHex(parseColor(text));
  if (isReadable(ink, area)) return { background: area, text: ink };
  const deeper = isPale(ink) && !turnsBrown(area) ? darkenUntilReadable(area, ink) : area;
  if (deeper !== area && contrast(deeper, area) < 2) return { background: deeper, text: ink };
  return { background: area, text: readableText(ink, area) };
}

/** A little lighter, or darker where the text would fade. */
function hovered({ background, text }: Pair): string {
  const shades = ["#ffffff", "#000000"].map((target) => mix(background, target, 0.15));
  return shades.find((shade) => isReadable(text, shade)) ?? background;
}

const isPale = (color: string) => contrast(color, "#ffffff") < 1.25;

function turnsBrown(color: string): boolean {
  const [hue] = _rgbToHsl(...parseColor(color));
  return hue > 0.05 && hue < 0.2;
}

const mix = (first: string, second: string, share: number) =>
  toHex(parseColor(mixColors(first, second, share)));

const darker = (first: string, second: string) =>
  contrast(first, "#ffffff") > contrast(second, "#ffffff") ? first : second;
