/** The address of the part of a picture that was cut out. */
import { ImageUtil } from "../../images/ImageUtil";
import { type CropArea, scaleArea } from "./cropArea";

export interface CropData {
  src: string;
}

/** `scale` is that of the shown picture, in which the area was chosen, to the full-size one. */
export function toCropData(src: string, area: CropArea, scale = 1): CropData {
  const { x, y, width, height } = scaleArea(area, 1 / scale);
  // Addresses leave out positions of 0, and a crop without a position is taken from the middle.
  const crop = { x: Math.max(1, x), y: Math.max(1, y), width: width - 1, height: height - 1 };
  return { src: ImageUtil.resizeImage(src, { cMode: "crop", ...crop }) };
}
