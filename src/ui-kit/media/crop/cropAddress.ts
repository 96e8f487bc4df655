/** The address of the part of a picture that was cut out. */
import { ImageUtil } from "../../images/ImageUtil";
import type { CropArea } from "./cropArea";

export interface CropData {
  src: string;
}

/** `scale` is that of the shown picture, in which the area was chosen, to the full-size one. */
export function toCropData(src: string, area: CropArea, scale = 1): CropData {
  // Addresses leave out positions of 0, and a crop without a position is taken from the middle.
  const toPixel = (length: number) => Math.max(1, Math.round(length / scale));
  const x = toPixel(area.x);
  const y = toPixel(area.y);
  const width = toPixel(area.x + area.width) - x;
  const height = toPixel(area.y + area.height) - y;
  return { src: ImageUtil.resizeImage(src, { cMode: "crop", x, y, width, height }) };
}
