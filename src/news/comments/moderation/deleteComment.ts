/** Deletes a comment with its replies, and takes it out of its list and of the post's count. */
import { HypermediaLinkStore } from "../../../core/api/HypermediaLinkStore";
import { i18n } from "../../../core/i18n/i18n";
import { setCommentReplyable } from "../../../core/state/commentSlice";
import { removePostComments } from "../../../core/state/postSlice";
import { queryCache } from "../../../core/state/queryCache";
import { store } from "../../../core/state/store";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { Growl } from "../../../ui-kit/growl/Growl";
import { CommentAction } from "../../models/commentActions";
import type { CommentModel } from "../../models/CommentModel";
import { refetchList, removeFromList } from "../commentCache";
import { getCommentDeleteType } from "./getCommentActions";

/**
 * Asks the server to delete a comment and, only after it has agreed, brings the local state in
 * line. The comment leaves its list first, then the post's count drops, and a success message
 * follows. Last, the list is fetched again in the background. A failed request changes nothing
 * locally and shows an error instead.
 */
type Deletion = typeof CommentAction.Delete | typeof CommentAction.DeleteRemovedByAuthor;

/** Never rejects: the user is told. */
export async function deleteComment(
  comment: CommentModel,
  action: Deletion = CommentAction.Delete,
): Promise<void> {
  const text = texts(action);
  try {
    await HypermediaLinkStore.performActionPromise(comment.raw, action);
  } catch {
    // The promise still resolves, so a caller cannot tell from it whether the comment is gone.
    defaultOnError(i18n.get(text.failure));
    return;
  }
  removeFromList(comment.raw);
  // The replies go with their comment: one with 2 replies lowers the count by 3.
  store.dispatch(removePostComments({ id: comment.postId }, comment.replyCount + 1, queryCache));
  // The form below the replies stays when the last one is gone.
  if (comment.isReply) store.dispatch(setCommentReplyable(comment.parentId, true));
  new Growl(i18n.get(text.success), { type: "success" });
  // Not awaited, so the caller need not wait for the list. For a reply this also fetches the
  // parent comment again, since what may be done with that depends on its replies.
  void refetchList(comment.raw);
}

function texts(action: Deletion): { success: string; failure: string } {
  if (action === CommentAction.DeleteRemovedByAuthor) {
    return {
      success: "rendering.comments.actions.delete.dialog.success",
      failure: "comments-overview.action.delete.dialog.failure",
    };
  }
  // Success and failure share this prefix, so each type of deletion needs both texts under the
  // same key.
  const dialog = `rendering.comments.actions.${getCommentDeleteType()}.dialog`;
  return { success: `${dialog}.success`, failure: `${dialog}.failure` };
}
