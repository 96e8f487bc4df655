/** Hides, shows, approves or removes a comment. The server's answer takes its place on the screen. */
import { i18n } from "../../../core/i18n/i18n";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { Growl } from "../../../ui-kit/growl/Growl";
import { CommentAction } from "../../../core/comments/commentActions";
import type { CommentModel } from "../CommentModel";
import { moderateComment } from "../../../core/comments/commentWrites";

/** The other actions report their failure with the server's reason. */
const failures: Partial<Record<CommentAction, string>> = {
  [CommentAction.HideForModeration]: "rendering.comments.actions.hide-for-moderation.dialog.failure",
  [CommentAction.Approve]: "rendering.comments.actions.approve.dialog.failure",
  [CommentAction.Remove]: "rendering.comments.actions.remove.dialog.failure",
  [CommentAction.RemoveByAuthor]: "comments-overview.action.delete.dialog.failure",
};

/** Answers whether it is done. If not, the user is told. */
export async function performCommentAction(action: CommentAction, comment: CommentModel): Promise<boolean> {
  try {
    await moderateComment(comment.raw, action);
  } catch (error) {
    const text = failures[action];
    defaultOnError(text ? i18n.get(text) : error);
    return false;
  }
  if (action === CommentAction.RemoveByAuthor) {
    new Growl(i18n.get("rendering.comments.actions.delete.dialog.success"), { type: "success" });
  }
  return true;
}
