/** Deletes a comment with its replies, and tells the user how it went. */
import { CommentAction } from "../../../core/comments/commentActions";
import { type CommentDeletion, deleteComment as sendDeletion } from "../../../core/comments/commentWrites";
import { i18n } from "../../../core/i18n/i18n";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { Growl } from "../../../ui-kit/growl/Growl";
import type { CommentModel } from "../CommentModel";
import { getCommentDeleteType } from "./getCommentActions";

/** Answers whether it is gone. */
export async function deleteComment(
  comment: CommentModel,
  action: CommentDeletion = CommentAction.Delete,
): Promise<boolean> {
  const text = texts(action);
  try {
    await sendDeletion(comment.raw, action);
    new Growl(i18n.get(text.success), { type: "success" });
    return true;
  } catch {
    // The reason that the server gave is dropped for a fixed text. Callers learn of the failure by
    // the answer false and need no catch of their own.
    defaultOnError(i18n.get(text.failure));
    return false;
  }
}

function texts(action: CommentDeletion): { success: string; failure: string } {
  // The same two messages as performCommentAction shows for RemoveByAuthor, whatever the user's
  // access to the trash.
  if (action === CommentAction.DeleteRemovedByAuthor) {
    return {
      success: "rendering.comments.actions.delete.dialog.success",
      failure: "comments-overview.action.delete.dialog.failure",
    };
  }
  // The wording depends on whether the user can open the trash, just as the label in the menu
  // does, so both name the same kind of deletion.
  const dialog = `rendering.comments.actions.${getCommentDeleteType()}.dialog`;
  return { success: `${dialog}.success`, failure: `${dialog}.failure` };
}
