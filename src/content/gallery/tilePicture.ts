/** The address of a tile's picture in the size in which the tile shows it. */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { getMaxImagePreviewDimensions } from "../../ui-kit/images/imageSizes";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import type { Row, Tile } from "./packRows";

const white = "#ffffff";

export function tilePicture({ item, aspectRatio }: Tile, row: Row, rowIndex: number): string | undefined {
  const url = item?.filename;
  // The tile that closes an open gallery has no item, so it gets no picture.
  if (!url) return undefined;
  // An estimate from the number of tiles: of four squares, each gets a quarter of the width (4 / 1
  // = 4). A single tile of ratio 2 gives 0.5, and the 1 keeps it from exceeding the full width.
  const width = getMaxImagePreviewDimensions().width / Math.max(1, row.tiles.length / aspectRatio);
  const target = { width, height: width / aspectRatio };
  const size = { width: Number(item.width) || 0, height: Number(item.height) || 0 };
  // Padding is considered in the first row only.
  const isPadded = rowIndex === 0 && ImageUtil.shouldUseBlurPad({ ...size, url }, target, true);
  const background = isPadded && FlagMgr.has(FeatureFlag.BLURRY_SKIP_WHITE_BACKGROUND) ? undefined : white;
  return ImageUtil.resizeImage(url, {
    cMode: isPadded ? "blurpad" : "limit",
    ...target,
    adjustToRetina: true,
    bg: background,
  });
}
