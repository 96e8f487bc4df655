/** The items that a gallery can lay out, with the proportions that it gives them. */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import { isAudioAttachment } from "../rich-text/isAudioAttachment";
import type { GalleryItem } from "./GalleryItem";
import type { Tile } from "./packRows";

export function toTiles(items: GalleryItem[], rowLimit: number): Tile[] {
  return items
    .filter(({ filename, el, type }) => filename || el || type === "more")
    .map((item) => ({ type: item.type, item, aspectRatio: aspectRatioOf(item, rowLimit) }))
    .filter(({ aspectRatio }) => aspectRatio > 0 && Number.isFinite(aspectRatio));
}

function aspectRatioOf({ type, el, aspectRatio, width, height }: GalleryItem, rowLimit: number): number {
  if (type === "video") return ImageUtil.RATIO_16_9;
  // A player needs the whole width.
  const isPlayer =
    type === "attachment" && FlagMgr.has(FeatureFlag.PREVIEW_AUDIO_VIEWER) && isAudioAttachment(el);
  return isPlayer ? rowLimit : aspectRatio || Number(width) / Number(height);
}
