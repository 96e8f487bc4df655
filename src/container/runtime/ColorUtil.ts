/** Colours as the native shell takes them. */

/** Channels and alpha, 0 to 255. */
export type RGBA = [red: number, green: number, blue: number, alpha: number];

export const ColorUtil = {
  DEFAULT_RGBA: [21, 125, 251, 255] as RGBA,

  /** Reads "#rgb" and "#rrggbb"; the "#" may be missing. `alpha`: 0 to 1. */
  hexToRgba(text: string | undefined, alpha = 1): RGBA | undefined {
    const digits = /^#?([\da-f]{3}|[\da-f]{6})$/i.exec(text ?? "")?.[1];
    if (!digits) return undefined;
    const pairs = (digits.length === 3 ? digits.replace(/./g, "$&$&") : digits).match(/../g) ?? [];
    const [red = 0, green = 0, blue = 0] = pairs.map((pair) => Number.parseInt(pair, 16));
    return [red, green, blue, Math.round(Math.min(1, Math.max(0, alpha)) * 255)];
  },

  rgbaToCssColor([red, green, blue, alpha]: RGBA): string {
    return `rgba(${red}, ${green}, ${blue}, ${Math.round((alpha / 255 + Number.EPSILON) * 100) / 100})`;
  },

  /** No colour counts as light. */
  colorLuminance(color?: RGBA): number {
    if (!color) return 256;
    const [red, green, blue] = color;
    return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  },
};
