/** The markup of a gallery. Readers of stored texts depend on it. */
import type { StoredGalleryType } from "../../../content/rich-text/replaceGalleries";
import type { MediaRecord } from "../../../core/api/records";
import { cssUrl } from "../../../ui-kit/images/cssUrl";
import { ImageUtil, type Size } from "../../../ui-kit/images/ImageUtil";
import { getGalleryImageSize, getGalleryType } from "../../../ui-kit/images/imageSizes";

/**
 * What a figure stores about its picture. `readGallery` and `renderFigure` must agree on the
 * attributes, or something is lost when a gallery is edited.
 */
export interface GalleryImageEntry {
  src: string;
  title: string;
  /** For screen readers. Other front ends write it. */
  alt?: string;
  /** Name of the file. */
  label: string;
  /** In px; 0 when unknown. */
  width: number;
  height: number;
}

/**
 * Removed before the current one is set. A class missing here would stay on a gallery whose number
 * of pictures changes.
 */
const countClasses = ["single", "one", "two", "three", "multiple"];

/**
 * An uploaded picture starts without a title, and a size that the record lacks becomes 0.
 */
export const toEntry = ({ resourceInfo, label }: MediaRecord): GalleryImageEntry => ({
  src: resourceInfo.url,
  title: "",
  label: label ?? "",
  width: resourceInfo.width ?? 0,
  height: resourceInfo.height ?? 0,
});

/**
 * No gallery gives an empty list. A missing `alt` stays undefined while an empty one stays empty,
 * and rendering keeps that difference.
 */
export function readGallery(gallery: Element | null | undefined): GalleryImageEntry[] {
  const figures = gallery?.querySelectorAll("figure[data-src]") ?? [];
  return Array.from(figures, (figure) => {
    const text = (name: string) => figure.getAttribute(name) ?? "";
    // A missing or unreadable number becomes 0, and "600px" becomes 600.
    const number = (name: string) => Number.parseInt(text(name), 10) || 0;
    return {
      src: text("data-src"),
      title: text("title"),
      alt: figure.getAttribute("alt") ?? undefined,
      label: text("data-label"),
      width: number("width"),
      height: number("height"),
    };
  });
}

/**
 * Anything but "slideshow" counts as thumbnails, also a missing attribute or no gallery at all.
 */
export function readGalleryType(gallery: Element | null | undefined): StoredGalleryType {
  return gallery?.getAttribute("data-type") === "slideshow" ? "slideshow" : "thumbnails";
}

/** A new gallery, or the existing one with the entries behind its own. */
export function renderGallery(
  entries: GalleryImageEntry[],
  existing?: HTMLElement | null,
  type = readGalleryType(existing),
): HTMLElement {
  // An existing gallery is changed in place and returned, so its element and its figures remain.
  const gallery = existing ?? document.createElement("div");
  // Counted before the new figures are added, so that none is counted twice: 3 there and 2 new
  // make 5.
  const count = gallery.querySelectorAll("figure[data-src]").length + entries.length;
  const countClass = getGalleryType(count);
  gallery.classList.add("picture-gallery", "plugin", "mceNonEditable");
  gallery.classList.remove(...countClasses);
  gallery.classList.add(countClass);
  gallery.dataset.type = type;
  gallery.contentEditable = "false";
  gallery.append(
    ...entries.map((entry, position) => {
      // The position is that among the new entries, not in the whole gallery; the class stands for
      // the whole.
      const { width, height } = getGalleryImageSize(countClass, position);
      const figure = renderFigure(gallery.ownerDocument, entry, { width, height });
      const isAppendedFirst = existing && position === 0;
      // Small means that the picture is narrower than the place it gets. One of equal width is
      // not, nor is one of unknown width, nor the first one added to an existing gallery.
      figure.classList.toggle("small", entry.width > 0 && entry.width < width && !isAppendedFirst);
      return figure;
    }),
  );
  gallery.querySelectorAll("br").forEach((element) => element.remove());
  return gallery;
}

/**
 * Shows a resized picture as background, while `width` and `height` hold the size of the picture
 * itself, which `readGallery` reads again.
 */
function renderFigure(document: Document, entry: GalleryImageEntry, size: Size): HTMLElement {
  const figure = document.createElement("figure");
  const preview = ImageUtil.resizeImage(entry.src, {
    cMode: "fill",
    ...size,
    focusFaces: true,
    bg: "ffffff",
  });
  const attributes = {
    class: "gallery-image",
    "data-src": entry.src,
    title: entry.title,
    ...(entry.alt !== undefined && { alt: entry.alt }),
    "data-label": entry.label,
    style: `background-image: ${cssUrl(preview)};`,
    height: entry.height,
    width: entry.width,
  };
  // Set one by one and not as a string of HTML, so quotes in a title need no escaping.
  for (const [name, value] of Object.entries(attributes)) figure.setAttribute(name, String(value));
  return figure;
}
