/** How many pixels a picture has: its name tells the shape, such as "lunch-3-square". */
import type { Size } from "./transformations";

const shapes = {
  wide: { width: 2400, height: 1350 },
  photo: { width: 2100, height: 1400 },
  square: { width: 1600, height: 1600 },
  tall: { width: 1440, height: 1800 },
} as const satisfies Record<string, Size>;

export function pictureSize(name: string): Size {
  const shape = /-(photo|square|tall)$/.exec(name)?.[1] as keyof typeof shapes | undefined;
  return shapes[shape ?? "wide"];
}
