/** The menu of a comment: what its author may do with it, and what the channel's editors may. */
import { i18n } from "../../../core/i18n/i18n";
import { showEditForm } from "../../../core/comments/commentWrites";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { CommentAction } from "../../../core/comments/commentActions";
import type { CommentModel } from "../CommentModel";
import { askFirst } from "./askFirst";
import { askToRemoveOrDelete } from "./askToRemoveOrDelete";
import { deleteComment } from "./deleteComment";
import { type CommentMenuEntry, getCommentDeleteType } from "./getCommentActions";
import { performCommentAction } from "./performCommentAction";

/** Lets the menu leave the screen and the browser's history before a question takes its place. */
const pause = 10;

export function showCommentActions(entries: CommentMenuEntry[], comment: CommentModel): void {
  new Dialog(
    {
      type: "select",
      headline: i18n.get("rendering.comments.actions"),
      items: entries.map((entry) => ({ ...entry })),
    },
    (_event, id) => void setTimeout(() => start(id as CommentAction, comment), pause),
  );
}

function start(action: CommentAction, comment: CommentModel): void {
  switch (action) {
    case CommentAction.Edit:
      showEditForm(comment.id);
      return;
    case CommentAction.Publish:
    case CommentAction.Unpublish:
      void performCommentAction(action, comment);
      return;
    case CommentAction.RemoveAndDelete:
      askToRemoveOrDelete(comment);
      return;
    case CommentAction.Delete:
      askFirst(getCommentDeleteType(), comment, () => deleteComment(comment));
      return;
    case CommentAction.DeleteRemovedByAuthor:
      askFirst(action, comment, () => deleteComment(comment, action));
      return;
    default:
      askFirst(action, comment, () => performCommentAction(action, comment));
  }
}
