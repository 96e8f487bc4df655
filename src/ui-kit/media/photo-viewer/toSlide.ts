/** Describes a photo to the gallery, together with its picture on the page, from which it opens. */
import type { SlideData } from "photoswipe";
import type { GalleryItem } from "../../../core/adapters/containerBridge";
import { ImageUtil } from "../../images/ImageUtil";

export function toSlide({ src, w, h, title }: GalleryItem): SlideData {
  const thumbnail = findThumbnail(src);
  const isWhole = thumbnail && showsAll(thumbnail, w / h);
  return {
    src,
    width: w,
    height: h,
    title,
    alt: thumbnail?.alt,
    element: thumbnail,
    thumbCropped: !isWhole,
    // Shown until the photo has loaded. A cropped picture would be distorted.
    msrc: isWhole ? thumbnail.currentSrc : src,
  };
}

/** The page may show the same picture in any size. */
function findThumbnail(src: string): HTMLImageElement | undefined {
  const address = ImageUtil.getImageBaseURL(src);
  return Array.from(document.querySelectorAll("img")).find(
    (image) => ImageUtil.getImageBaseURL(image.currentSrc) === address && isOnScreen(image),
  );
}

function isOnScreen(image: HTMLImageElement): boolean {
  const { top, bottom, width } = image.getBoundingClientRect();
  return width > 0 && bottom > 0 && top < window.innerHeight;
}

function showsAll({ clientWidth, clientHeight }: HTMLImageElement, aspectRatio: number): boolean {
  return Math.abs(clientWidth / clientHeight / aspectRatio - 1) < 0.02;
}
