/** The sizes in which the app shows pictures: on cards, in texts and in galleries. */
import { App } from "../../core/config/App";
import { ImageUtil, type Size } from "./ImageUtil";

const widescreen = (width: number): Size => ({ width, height: Math.round(width / ImageUtil.RATIO_16_9) });

/** Width of the column that texts and cards stand in. */
const columnWidth = () => (App.isMobile ? Math.min(innerWidth, 600) : 800);

/** An A4 page at 150 dots per inch. */
export const getMaxPrintContentDimensions = (): Size => ({ width: 1240, height: 1754 });

export const getMaxImagePreviewDimensions = (): Size => ({ width: columnWidth(), height: columnWidth() });

export const getMaxMobileCroppingDimensions = (): Size => ({
  width: Math.round(innerWidth * devicePixelRatio),
  height: Math.round(innerHeight * devicePixelRatio),
});

/**
 * The room for a post's picture. On cards ("articles", "updates", "pictures") it stands small beside the text
 * unless it is `large`; anywhere else it takes the width of the text.
 */
export function getArticleImageSize(contentType?: string, forPrint = false, large = false): Size {
  if (forPrint) return widescreen(getMaxPrintContentDimensions().width);
  const standsBesideText = !large && (contentType === "articles" || contentType === "updates");
  return widescreen(standsBesideText ? 178 : columnWidth());
}

/** How a gallery with that many pictures is laid out. */
export type GalleryType = "single" | "one" | "two" | "three" | "multiple";

const galleryTypes: GalleryType[] = ["single", "one", "two", "three"];

export const getGalleryType = (count: number): GalleryType => galleryTypes[count - 1] ?? "multiple";

/** The first picture takes the whole width; the others share the row below it, 6 px apart. */
const rowWidths: Record<GalleryType, number> = { single: 520, one: 257, two: 257, three: 169, multiple: 125 };

export const getGalleryImageSize = (type: GalleryType, position: number): Size =>
  widescreen(position === 0 ? 520 : rowWidths[type]);
