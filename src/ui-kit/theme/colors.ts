/** Reads, mixes and compares colours, and keeps text readable on whatever colours a tenant brings. */

/** Channels 0 to 255. */
export type RGB = [red: number, green: number, blue: number];
/** Hue, saturation and lightness, each 0 to 1. */
export type HSL = [hue: number, saturation: number, lightness: number];

const clamp = (value: number, low: number, high: number) => Math.min(high, Math.max(low, value));

/** Reads "#rgb", "#rrggbb" (the "#" may be missing) and "rgb()" or "rgba()"; anything else is black. */
export function parseColor(color: string): RGB {
  const text = color.trim();
  const hex = /^#?([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i.exec(text)?.[1];
  if (hex) {
    const digits = hex.length < 6 ? hex.replace(/./g, "$&$&") : hex;
    return [0, 2, 4].map((start) => Number.parseInt(digits.slice(start, start + 2), 16)) as RGB;
  }
  const channels = /^rgba?\(([^)]+)\)$/i.exec(text)?.[1]?.match(/\d+(\.\d+)?/g);
  return channels && channels.length >= 3 ? (channels.slice(0, 3).map(Number) as RGB) : [0, 0, 0];
}

export function toHex(rgb: RGB): string {
  return `#${rgb.map((channel) => clamp(Math.round(channel), 0, 255).toString(16).padStart(2, "0")).join("")}`;
}

function mix(first: RGB, second: RGB, weight: number): RGB {
  return first.map((channel, index) => weight * (second[index] ?? 0) + (1 - weight) * channel) as RGB;
}

/** `weight` is the share of the second colour. */
export function mixColors(first: string, second: string, weight = 0.5): string {
  return `rgba(${mix(parseColor(first), parseColor(second), weight).map(Math.round).join(",")},1)`;
}

/** Luminance from 0 to 255. */
export function getColorLum(color: string): number {
  const [red, green, blue] = parseColor(color);
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** Lighter by the fraction `amount`, or darker when it is negative. */
export function convertColorLum(color: string, amount: number): string {
  const target: RGB = amount < 0 ? [0, 0, 0] : [255, 255, 255];
  return toHex(mix(parseColor(color), target, clamp(Math.abs(amount), 0, 1)));
}

export function convertColorOpacity(color: string, opacity: number): string {
  return `rgba(${parseColor(color).join(", ")}, ${opacity})`;
}

export function getNativeRGBA(color: string, alpha: number): [...RGB, number] {
  return [...parseColor(color), alpha];
}

/** Compares the perceived brightness with `threshold` (0 to 255). */
export function isDarkerColor(color: string, threshold = 128): boolean {
  const [red, green, blue] = parseColor(color);
  return (299 * red + 587 * green + 114 * blue) / 1000 < clamp(threshold, 0, 255);
}

export const isDarkColor = (color: string): boolean => isDarkerColor(color);
export const isLightColor = (color: string): boolean => !isDarkerColor(color);

export const isSameHexColor = (first: string, second: string): boolean =>
  toHex(parseColor(first)) === toHex(parseColor(second));

export function _rgbToHsl(red: number, green: number, blue: number): HSL {
  const [r, g, b] = [red / 255, green / 255, blue / 255];
  const max = Math.max(r, g, b);
  const min = Math.min(r, g, b);
  const lightness = (max + min) / 2;
  const range = max - min;
  if (range === 0) return [0, 0, lightness];
  const saturation = range / (1 - Math.abs(2 * lightness - 1));
  const sector =
    max === r ? ((g - b) / range + 6) % 6 : max === g ? (b - r) / range + 2 : (r - g) / range + 4;
  return [sector / 6, saturation, lightness];
}

export function _hue2rgb(low: number, high: number, hue: number): number {
  const turn = (hue + 1) % 1;
  if (turn < 1 / 6) return low + (high - low) * 6 * turn;
  if (turn < 1 / 2) return high;
  if (turn < 2 / 3) return low + (high - low) * (2 / 3 - turn) * 6;
  return low;
}

export function _hslToRgb(hue: number, saturation: number, lightness: number): RGB {
  const high =
    lightness < 0.5 ? lightness * (1 + saturation) : lightness + saturation - lightness * saturation;
  const low = 2 * lightness - high;
  return [hue + 1 / 3, hue, hue - 1 / 3].map((part) => Math.round(_hue2rgb(low, high, part) * 255)) as RGB;
}

function changeLightness(color: string, amount: number): string {
  const [hue, saturation, lightness] = _rgbToHsl(...parseColor(color));
  return toHex(_hslToRgb(hue, saturation, clamp(lightness + amount, 0, 1)));
}

export const _HslDarken = (color: string, amount: number): string => changeLightness(color, -amount);
export const _HslLighten = (color: string, amount: number): string => changeLightness(color, amount);

/** Share of light that a colour gives back, 0 to 1, as contrast is measured by. */
function relativeLuminance(color: RGB): number {
  const [red = 0, green = 0, blue = 0] = color.map((channel) => {
    const value = channel / 255;
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** 1 (same colour) to 21 (black on white). */
export function contrast(first: string, second: string): number {
  const [light = 1, dark = 0] = [first, second]
    .map((color) => relativeLuminance(parseColor(color)))
    .toSorted((a, b) => b - a);
  return (light + 0.05) / (dark + 0.05);
}

/** What body text needs on its background. */
const readableContrast = 4.5;

export const isReadable = (text: string, background: string): boolean =>
  contrast(text, background) >= readableContrast;

/** The colour itself, or the nearest darker shade of it that is readable on a light background. */
export function darkenUntilReadable(color: string, background: string): string {
  const source = parseColor(color);
  for (let share = 0; share < 1; share += 0.02) {
    const shade = toHex(mix(source, [0, 0, 0], share));
    if (isReadable(shade, background)) return shade;
  }
  return "#000000";
}

/** The wished text colour where it is readable on the background, else white or the softest readable black. */
export function readableText(wish: string, background: string): string {
  return [wish, "#ffffff", "#14181d"].find((color) => isReadable(color, background)) ?? "#000000";
}
