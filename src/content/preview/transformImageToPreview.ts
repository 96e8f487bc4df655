/** An image of the page, or a figure that stands for one, as the full-screen view needs it. */
import { sanitize } from "../../ui-kit/html/sanitize";
import type { PreviewImage } from "./PreviewGallery";

/** The image may name a larger version of itself for the full-screen view. */
export function transformImageToPreview(element: Element): PreviewImage {
  const attribute = (name: string) => element.getAttribute(name) ?? "";
  const title = sanitize(attribute("title"), "flat");
  const [src, w, h] = ["src", "width", "height"].map((name) => attribute(`data-preview-${name}`));
  if (src && w && h) return { src, w: Number.parseInt(w, 10), h: Number.parseInt(h, 10), title };
  const { naturalWidth, naturalHeight } = element as Partial<HTMLImageElement>;
  return {
    src: attribute("src") || attribute("data-src"),
    w: naturalWidth || Number.parseInt(attribute("width"), 10),
    h: naturalHeight || Number.parseInt(attribute("height"), 10),
    title,
  };
}
