/** Opens a gallery's pictures full screen, at one of them. */
import { containerBridge } from "../../core/adapters/containerBridge";
import { sanitize } from "../../ui-kit/html/sanitize";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import type { GalleryItem } from "./GalleryItem";

/** Stands in for the size of a picture of which only the proportions are known. */
const usualWidth = 1600;

export function openPhotos(items: GalleryItem[], opened: GalleryItem): void {
  const pictures = items.filter(({ type, filename }) => type === "image" && filename);
  void containerBridge().openGallery(pictures.map(toPhoto), pictures.indexOf(opened));
}

function toPhoto({ filename = "", title, aspectRatio = 1, ...size }: GalleryItem) {
  const width = Number(size.width) || usualWidth;
  const height = Number(size.height) || Math.round(width / aspectRatio);
  const src = ImageUtil.resizeImage(filename, { cMode: "limit", width, height });
  return { src, w: width, h: height, title: sanitize(title, "flat") };
}
