/** Shows a profile picture as large as the screen allows. */
import { containerBridge } from "../../../core/adapters/containerBridge";
import type { Image, UserRecord } from "../../../core/api/records";
import { sanitize } from "../../../ui-kit/html/sanitize";
import { ImageUtil, type Size } from "../../../ui-kit/images/ImageUtil";
import { preloadImgProm } from "../../../ui-kit/images/preloadImg";
import { name } from "../../../ui-kit/people/userNames";

/** In px. */
const largest = 1000;

/** `isWanted`: nobody has gone elsewhere meanwhile. */
export async function showPicture(user: UserRecord, isWanted: () => boolean): Promise<void> {
  const picture = user.avatar && pictureOf(user.avatar);
  if (!picture) return;
  const box = { cMode: "limit", width: largest, height: largest, adjustToRetina: true };
  const src = ImageUtil.resizeImage(picture.url, box);
  // The gallery needs a size up front. The record's own is used if it has one, which spares
  // loading the picture here; only without it is the picture loaded and measured.
  const { width: w, height: h } = sizeOf(picture) ?? (await measure(src));
  // Asked last, since measuring may have taken a while and the gallery must not open over another
  // page.
  if (isWanted()) await containerBridge().openGallery([{ src, w, h, title: captionOf(user) }]);
}

/** What was cut out of the picture, else all of it. */
function pictureOf({ thumb, original }: Record<string, Image>): Image | undefined {
  // The cut is not stored as numbers here but read from the thumbnail's address. Without one, the
  // original is shown.
  const region = cropRegion(thumb?.url);
  if (!thumb || !region) return original;
  const url = ImageUtil.resizeImage(thumb.url, { cMode: "crop", ...region, cleanTransformations: true });
  return { url, width: region.width, height: region.height };
}

/** The part that an address cuts out, in pixels of the full-size picture. */
export function cropRegion(url = ""): (Size & { x: number; y: number }) | undefined {
  const { c, w, h, x, y } = ImageUtil.getImageTransformationData(url);
  // Missing or unreadable numbers become 0. That is fine for x and y, where it means the edge, but
  // a width or height of 0 means there is no region: w "300" and h "200" without x and y give 300
  // by 200 at 0, 0, while w alone gives undefined.
  const number = (text?: string) => Number.parseInt(text ?? "", 10) || 0;
  const region = { width: number(w), height: number(h), x: number(x), y: number(y) };
  return c === "crop" && region.width && region.height ? region : undefined;
}

/**
 * Never larger than the picture itself. If 1600 by 800 is previewed at 1000 by 500, a high-density
 * screen doubles that to 2000 by 1000, and the limit brings it back to 1600 by 800.
 */
function sizeOf({ width, height }: Image): Size | undefined {
  if (!width || !height) return undefined;
  const scale = ImageUtil.isHighDpiMode ? 2 : 1;
  const shown = ImageUtil.getPreviewSize(width, height, largest, largest);
  return { width: Math.min(shown.width * scale, width), height: Math.min(shown.height * scale, height) };
}

async function measure(src: string): Promise<Size> {
  return ImageUtil.getPreviewSizeOf(await preloadImgProm(src), largest, largest);
}

/**
 * The caption is markup, so the details are sanitized before they go in. Empty ones are dropped
 * and leave no stray dash: without a location it reads name - department - position.
 */
function captionOf(user: UserRecord): string {
  const { location, department, position } = user;
  const details = [location, department, position].map((text) => sanitize(text, "flat")).filter(Boolean);
  return `<div style="text-align: center">${[`<b>${name(user, "-")}</b>`, ...details].join(" - ")}</div>`;
}
