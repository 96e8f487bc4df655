/** The part of a picture that a cropper cuts out, in pixels of the picture. */
import type { Size } from "../../images/ImageUtil";

export interface CropArea extends Size {
  x: number;
  y: number;
}

/** How much smaller than the largest possible area one may get. */
export const maxZoom = 8;

/** The largest area of that shape, in the middle of the picture. */
export function largestArea({ width, height }: Size, ratio: number): CropArea {
  const area = width / height > ratio ? { width: height * ratio, height } : { width, height: width / ratio };
  return { ...area, x: (width - area.width) / 2, y: (height - area.height) / 2 };
}

export interface CropMove {
  /** How far the area moves, in pixels of the picture. */
  x?: number;
  y?: number;
  /** The width that it gets, around its middle. */
  width?: number;
}

/** The area keeps its shape and stays inside the picture. */
export function moveArea(
  area: CropArea,
  picture: Size,
  { x = 0, y = 0, width }: CropMove,
  zoomLimit = maxZoom,
): CropArea {
  const ratio = area.width / area.height;
  const largest = largestArea(picture, ratio).width;
  const newWidth = clamp(width ?? area.width, largest / zoomLimit, largest);
  const newHeight = newWidth / ratio;
  return {
    width: newWidth,
    height: newHeight,
    x: clamp(area.x + x + (area.width - newWidth) / 2, 0, picture.width - newWidth),
    y: clamp(area.y + y + (area.height - newHeight) / 2, 0, picture.height - newHeight),
  };
}

/** The same part of the picture in another size. */
export const scaleArea = ({ x, y, width, height }: CropArea, scale: number): CropArea => ({
  x: Math.round(x * scale),
  y: Math.round(y * scale),
  width: Math.round(width * scale),
  height: Math.round(height * scale),
});

const clamp = (value: number, min: number, max: number) => Math.max(min, Math.min(value, max));
