/** Pictures of widgets: cut to what the editor has chosen, in the size that the screen can show. */
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import { toCropData } from "../../ui-kit/media/crop/cropAddress";

/** The chosen part of a picture, in the picture's own pixels. */
export interface CropInfo {
  x: number;
  y: number;
  width: number;
  height: number;
}

type StoredCrop = { [Key in keyof CropInfo]?: string | null };

/** Nothing unless all four are numbers. */
export function readCrop({ x, y, width, height }: StoredCrop): CropInfo | undefined {
  const texts = [x, y, width, height];
  if (texts.some((text) => !text || Number.isNaN(Number(text)))) return undefined;
  return { x: Number(x), y: Number(y), width: Number(width), height: Number(height) };
}

/** Addresses outside the media server stay as they are. */
export const cropImageUrl = (crop: CropInfo, url: string): string => toCropData(url, crop).src;

/** `share` is the part of the screen's width and height that the picture takes at most. */
export function cropForScreen(crop: CropInfo, url: string, share = 1): string {
  const screen = ImageUtil.getMaxScreenContentDimensions(1);
  const [maxWidth, maxHeight] = [screen.width * share, screen.height * share].map(Math.trunc);
  const size = ImageUtil.getPreviewSize(crop.width, crop.height, maxWidth, maxHeight);
  return ImageUtil.resizeImage(cropImageUrl(crop, url), { cMode: "limit", ...size, adjustToRetina: true });
}
