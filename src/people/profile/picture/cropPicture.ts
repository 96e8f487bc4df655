/** Lets people choose which part of their picture shows. */
import { cropOwnPicture } from "../../../core/people/ownProfileWrites";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { authMgr } from "../../../core/session/authMgr";
import { setBtnLoading } from "../../../ui-kit/dom/buttonState";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { Growl } from "../../../ui-kit/growl/Growl";
import { ImageUtil } from "../../../ui-kit/images/ImageUtil";
import type { CropView } from "../../../ui-kit/media/crop/CropView";
import { updateUserPics } from "../../../ui-kit/people/userPictures";
import { cropRegion } from "./showPicture";

/** Side of the frame on large screens, in px. Phones use what they have. */
const frame = { width: 280, height: 280 };

/** `isWanted`: nobody has gone elsewhere meanwhile. */
export async function cropPicture(isWanted: () => boolean): Promise<void> {
  const avatar = authMgr.getUser()?.profile?.avatar;
  // The larger picture if there is one, else the icon. With neither there is nothing to crop.
  const current = avatar?.thumb?.url ?? avatar?.icon?.url;
  if (!avatar || !current) return;
  const { CropView: View } = await import("../../../ui-kit/media/crop/CropView");
  // Loading the view takes time, so this is asked after the import and not before it.
  if (!isWanted()) return;
  // A picture that was cropped before opens with its present cut; otherwise the view gets no area
  // to start from.
  const region = cropRegion(current);
  const { width, height } = avatar.original ?? {};
  new View({
    type: "circle",
    ratio: 1,
    src: ImageUtil.getImageBaseURL(current),
    width,
    height,
    viewport: App.isMobile ? undefined : frame,
    cropArea: region && { pos: { x: region.x, y: region.y }, size: region },
    isWanted,
    onDone: ({ src }, view) => void save(src, view),
  });
}

/**
 * Makes two squares, 48 and 200 px, from the same cut and saves them in one call, so both sizes
 * show the same part. The view is hidden only after that succeeded. On failure it stays open with
 * the cut as it was, and its button stops loading for another try.
 */
async function save(crop: string, view: CropView): Promise<void> {
  const square = (side: number) => ImageUtil.resizeImage(crop, { cMode: "fill", width: side, height: side });
  try {
    await cropOwnPicture(square(48), square(200));
    updateUserPics();
    new Growl(i18n.get("profile.info.done"), { type: "success" });
    view.hide();
  } catch (error) {
    defaultOnError(error);
    setBtnLoading(view.widget?.querySelector<HTMLButtonElement>(".ok-button"), false);
  }
}
