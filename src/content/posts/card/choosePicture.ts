/** Which rendition of a post's picture suits its place, in which size, and how the picture fills the frame. */
import type { Image, PostImage } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { getArticleImageSize } from "../../../ui-kit/images/imageSizes";
import { ImageUtil, type Size } from "../../../ui-kit/images/ImageUtil";
import { MediaStyling } from "../../media/MediaStyling";

/**
 * Width and height are the size in which the picture is shown, not that of its file: 1600x400 in a
 * frame of 800x450 gives 800x200.
 */
export interface Picture extends Size {
  src: string;
  /** For the full-screen view. */
  preview: Size & { src: string };
  /** Fills what the picture leaves free of its frame. */
  backdrop?: string;
}

export interface PictureOptions {
  contentType?: string;
  styling: MediaStyling;
  /** The frame is 16:9 whatever the picture's form. */
  blurfill?: boolean;
}

const white = "#ffffff";

/**
 * Picks the rendition first, then measures the frame, then decides how the picture fills it.
 * Undefined means that there is no picture or none that suits the place.
 */
export function choosePicture(image: PostImage | undefined, options: PictureOptions): Picture | undefined {
  const { contentType, styling, blurfill = false } = options;
  const isLarge = styling === MediaStyling.LARGE || styling === MediaStyling.DETAIL;
  const rendition = image && chooseRendition(image, isLarge, styling);
  if (!rendition) return undefined;

  const target = frameOf(styling, getArticleImageSize(contentType, false, isLarge));
  // A rendition without a size counts as 0x0, so the calculations below get numbers.
  const info = { width: 0, height: 0, ...rendition };
  const preview = previewOf(image.original ?? rendition);
  // Here the padding is part of the picture that the server delivers, so no backdrop is returned.
  // The flag only takes away the white background.
  if (ImageUtil.shouldUseBlurPad(info, target, true, blurfill)) {
    const size = ImageUtil.getBlurPadTargetDimensions(info, target, true, blurfill);
    const bg = FlagMgr.has(FeatureFlag.BLURRY_SKIP_WHITE_BACKGROUND) ? undefined : white;
    return { ...size, preview, src: resized(rendition.url, "blurpad", size, bg) };
  }
  const size = ImageUtil.getPreviewSize(info.width, info.height, target.width, target.height);
  const src = resized(rendition.url, styling === MediaStyling.MINIMAL ? "fill" : "limit", size, white);
  // Compares heights only, so a picture that is too narrow gets no backdrop from this. Small and
  // minimal frames never have one.
  const leavesRoom = isLarge && target.height > size.height;
  return { ...size, preview, src, backdrop: leavesRoom ? tiny(rendition.url) : undefined };
}

/**
 * The crop wins for every frame and screen. Otherwise the order is screen, then size, and there is
 * no step back to another rendition: a large frame on a wide screen without wide_first stays
 * without picture.
 */
function chooseRendition(image: PostImage, isLarge: boolean, styling: MediaStyling): Image | undefined {
  if (image.crop) return image.crop;
  if (App.isCompact || styling === MediaStyling.MINIMAL) return isLarge ? image.compact_first : image.compact;
  return isLarge ? image.wide_first : image.wide;
}

/** Small frames cut the picture's sides off on phones, and are wider on other screens: both need more of it. */
const frameOf = (styling: MediaStyling, { width, height }: Size): Size =>
  styling === MediaStyling.SMALL ? { width: width * 1.5, height: height * 1.5 } : { width, height };

const resized = (url: string, cMode: string, size: Size, bg?: string) =>
  ImageUtil.resizeImage(url, { cMode, ...size, adjustToRetina: true, bg });

const tiny = (url: string) =>
  ImageUtil.resizeImage(url, { cMode: "fill", width: 10, height: 10, adjustToRetina: true, format: "png" });

/**
 * Fits the picture to the largest content the screen can show, independent of the frame in the
 * feed. The caller passes the original where there is one.
 */
function previewOf({ url, width = 0, height = 0 }: Image): Picture["preview"] {
  const limits = ImageUtil.getMaxScreenContentDimensions();
  const size = ImageUtil.getPreviewSize(width, height, limits.width, limits.height);
  return { ...size, src: resized(url, "limit", size) };
}
