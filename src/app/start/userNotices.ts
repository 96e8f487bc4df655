/** Tells the user what happens below the kit. */
import type { UserNotices } from "../../core/failures/userNotices";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { Growl } from "../../ui-kit/growl/Growl";

/**
 * The block bodies below drop the new object, so whoever calls gets nothing back with which to
 * change or close a notice or a dialog.
 */
export const userNotices: UserNotices = {
  tellFailure: defaultOnError,
  notice: (message, options) => {
    new Growl(message, options);
  },
  alert: (headline, content) => {
    new Dialog({ type: "alert", headline, content });
  },
};
