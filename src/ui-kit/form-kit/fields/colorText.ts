/** Colours as forms store them, and as the picker takes them. */
import type { RgbaColor } from "react-colorful";
import { toHex } from "../../theme/colors";

/** Reads any colour text that the browser knows; others are black. */
export function toRgba(text: string): RgbaColor {
  const canvas = document.createElement("canvas").getContext("2d");
  if (!canvas) return { r: 0, g: 0, b: 0, a: 1 };
  canvas.fillStyle = text;
  // Answers "#rrggbb", or "rgba(r, g, b, a)" for a colour that lets something through.
  const known = canvas.fillStyle;
  const numbers = known.startsWith("#")
    ? [1, 3, 5].map((at) => Number.parseInt(known.slice(at, at + 2), 16))
    : known.match(/[\d.]+/g)?.map(Number);
  const [r = 0, g = 0, b = 0, a = 1] = numbers ?? [];
  return { r, g, b, a };
}

export const toHexText = ({ r, g, b }: RgbaColor): string => toHex([r, g, b]);

/** Hexadecimal, unless it was given in numbers or lets something through. */
export function toColorText(color: RgbaColor, isFromNumbers: boolean): string {
  const { r, g, b, a } = color;
  return isFromNumbers || a !== 1 ? `rgba(${r}, ${g}, ${b}, ${a})` : toHexText(color);
}
