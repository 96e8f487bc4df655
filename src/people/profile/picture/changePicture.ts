/** What people do with their own picture: show it, cut it, take it away, or choose another one. */
import type { FileHandle } from "../../../core/adapters/FileHandle";
import { getRuntimeAdapter } from "../../../core/adapters/runtime";
import { i18n } from "../../../core/i18n/i18n";
import { removeOwnPicture, uploadOwnPicture } from "../../../core/people/ownProfileWrites";
import { authMgr } from "../../../core/session/authMgr";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { defaultOnUploadError, refuseTooBig } from "../../../ui-kit/errors/uploadFailures";
import { blur } from "../../../ui-kit/focus/inputFocus";
import { Growl } from "../../../ui-kit/growl/Growl";
import { updateUserPics } from "../../../ui-kit/people/userPictures";
import { cropPicture } from "./cropPicture";
import { showPicture } from "./showPicture";

interface Place {
  /** Told when a picture is on its way to the server, and when that has ended. */
  showBusy: (isBusy: boolean) => void;
  /** Nobody has gone elsewhere meanwhile. */
  isOpen: () => boolean;
}

const text = (name: string) => i18n.get(`profile.avatar.action.${name}`);

/** Without a picture the first one is chosen at once. */
export function changePicture(place: Place): void {
  // Read anew on each press, so the choice of actions fits the picture of that moment.
  const user = authMgr.getUser();
  if (!user?.profile) return;
  if (!user.profile.avatar) {
    choosePicture(place);
    return;
  }
  // The keys do three jobs: they are the IDs the dialog hands back, the ends of the translation
  // keys, and, by their order, the order of the entries.
  const actions: Record<string, () => unknown> = {
    show: () => showPicture(user, place.isOpen),
    crop: () => cropPicture(place.isOpen),
    remove: confirmRemoval,
    change: () => choosePicture(place),
  };
  // Closing without a known ID runs nothing. Promise.resolve lets one catch serve the actions that
  // return a promise and those that do not.
  new Dialog(
    {
      type: "select",
      cssClass: "user-pic-actions",
      label: i18n.get("profile.info.picture.change"),
      items: Object.keys(actions).map((id) => ({ id, text: text(id) })),
    },
    (_event, id = "") => void Promise.resolve(actions[id]?.()).catch(defaultOnError),
  );
}

function choosePicture(place: Place): void {
  blur();
  getRuntimeAdapter().requestFile({ type: "image" }, (file) => void upload(file, place));
}

/**
 * The size is checked before the button turns busy, so a refused file leaves no trace there. After
 * that, finally ends the busy state on success and failure alike.
 */
async function upload(file: FileHandle, { showBusy, isOpen }: Place): Promise<void> {
  if (refuseTooBig(file)) return;
  showBusy(true);
  try {
    await uploadOwnPicture(file);
    updateUserPics();
    new Growl(i18n.get("profile.info.done"), { type: "success" });
    // Has its own catch: by now the picture is saved, and trouble with cropping must not be
    // reported as a failed upload. The wait ends when the crop view has been opened, not when
    // cropping is done.
    await cropPicture(isOpen).catch(defaultOnError);
  } catch (error) {
    defaultOnUploadError(error);
  } finally {
    showBusy(false);
  }
}

/**
 * With autoHide off, the dialog stays until the server has answered. It closes on success; on
 * failure the button is released, so that people can try again or cancel.
 */
function confirmRemoval(): void {
  const warning = (name: string) => text(`remove.warning.${name}`);
  const dialog = new Dialog(
    {
      type: "confirm",
      headline: warning("title"),
      content: warning("content"),
      cancelButtonText: warning("cancel"),
      okButtonText: warning("ok"),
      okButtonClass: "negative",
      autoHide: false,
    },
    async () => {
      dialog.okButtonLoading(true, `${warning("ok")} ...`);
      try {
        await removeOwnPicture();
        updateUserPics();
        dialog.hide();
      } catch (error) {
        defaultOnError(error);
        dialog.okButtonLoading(false);
      }
    },
  );
}
