/** Asks before a comment is hidden, approved, removed or deleted. */
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { CommentAction, type CommentDeleteType } from "../../../core/comments/commentActions";
import type { CommentModel } from "../CommentModel";

/** The dialog stays until the action is done, whether it worked or not. */
export function askFirst(
  action: CommentAction | CommentDeleteType,
  comment: CommentModel,
  act: () => Promise<unknown>,
): void {
  const text = (name: string) => i18n.get(`comment.action.${action}.dialog.${name}`);
  const dialog = new Dialog(
    {
      type: "confirm",
      headline: text("title"),
      content: text(`description.${comment.isReply ? "reply" : "root"}`),
      okButtonText: text("ok"),
      okButtonClass: action === CommentAction.Approve ? "positive" : "negative",
      autoHide: false,
    },
    async () => {
      dialog.okButtonLoading(true);
      await act();
      dialog.hide();
    },
  );
}
