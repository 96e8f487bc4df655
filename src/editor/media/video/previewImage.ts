/** The picture that stands for a video until it plays. */
import type { Image, MediaRecord } from "../../../core/api/records";
import { ImageUtil, type Size } from "../../../ui-kit/images/ImageUtil";

const previewSize = { width: 1280, height: 720 };

export function toPreviewImage({ url, width, height }: Image): Image {
  const resized = ImageUtil.resizeImage(url, { cMode: "limit", ...previewSize });
  return { url: resized, ...fit({ width, height }) };
}

export const uploadedPreview = ({ resourceInfo }: MediaRecord): Image => toPreviewImage(resourceInfo);

/** A picture out of an uploaded video; `at` says how far into it, such as "25p". */
export function videoFrame({ url, width, height }: Image, at: string): Image {
  const frame = ImageUtil.resizeImage(url, { cMode: "limit", ...previewSize, so: at, format: "jpg" });
  return { url: frame, ...fit({ width, height }) };
}

const fit = ({ width = previewSize.width, height = previewSize.height }: Partial<Size>): Size =>
  ImageUtil.getPreviewSize(width, height, previewSize.width, previewSize.height);
