/** The menu of a comment: what its author may do with it, and what the channel's editors may. */
import { i18n } from "../../../core/i18n/i18n";
import { showEditForm } from "../../../core/comments/commentWrites";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { CommentAction } from "../../../core/comments/commentActions";
import type { CommentOptions } from "../CommentContext";
import type { CommentModel } from "../CommentModel";
import { askFirst } from "./askFirst";
import { askToRemoveOrDelete } from "./askToRemoveOrDelete";
import { deleteComment } from "./deleteComment";
import { type CommentMenuEntry, getCommentDeleteType } from "./getCommentActions";
import { performCommentAction } from "./performCommentAction";

/** Lets the menu leave the screen and the browser's history before a question takes its place. */
const pause = 10;

export function showCommentActions(
  entries: CommentMenuEntry[],
  comment: CommentModel,
  onAction?: CommentOptions["onAction"],
): void {
  new Dialog(
    { type: "select", headline: i18n.get("rendering.comments.actions"), items: entries },
    (_event, id) => void setTimeout(() => start(id as CommentAction, comment, onAction), pause),
  );
}

function start(action: CommentAction, comment: CommentModel, onAction?: CommentOptions["onAction"]): void {
  // Questions may call this with another action than the one picked: RemoveAndDelete turns into
  // "remove" or "delete" here. So the path below and the report to `onAction` go by `chosen`.
  // Without an argument, the picked action is run.
  const act = async (chosen: CommentAction = action) => {
    const isDeletion = chosen === CommentAction.Delete || chosen === CommentAction.DeleteRemovedByAuthor;
    const isDone = await (isDeletion
      ? deleteComment(comment, chosen)
      : performCommentAction(chosen, comment));
    // After a failure `onAction` hears nothing; the user has been told by then.
    if (isDone) onAction?.(chosen, comment.raw);
  };
  switch (action) {
    case CommentAction.Edit:
      // Only opens the form, so `onAction` is not called for it.
      showEditForm(comment.id);
      return;
    case CommentAction.Publish:
    case CommentAction.Unpublish:
      // Runs at once, without a question.
      void act();
      return;
    case CommentAction.RemoveAndDelete:
      askToRemoveOrDelete(comment, act);
      return;
    case CommentAction.Delete:
      // The question is worded for the trash or for good, while `act` still runs the picked
      // Delete.
      askFirst(getCommentDeleteType(), comment, act);
      return;
    // Hiding for moderation, approving and the remaining ways to remove or delete come here. An
    // action that is added lands here as well, and askFirst then looks for dialog texts under its
    // name.
    default:
      askFirst(action, comment, act);
  }
}
