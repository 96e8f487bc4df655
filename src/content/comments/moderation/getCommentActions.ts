/** The entries of a comment's menu: one list for its author, another for everybody else. */
import { i18n } from "../../../core/i18n/i18n";
import { authMgr } from "../../../core/session/authMgr";
import { CommentAction, CommentDeleteType } from "../../../core/comments/commentActions";
import type { DialogItem } from "../../../ui-kit/dialog/DialogOptions";
import { commentContextDefaults, type CommentOffer, type CommentOptions, isOffered } from "../CommentContext";
import type { CommentModel } from "../CommentModel";

export interface CommentMenuEntry extends DialogItem {
  id: CommentAction;
  text: string;
}

/**
 * An entry before it is filtered. The label is the last part of the text's key and may differ from
 * the action: RemoveAndDelete reads "remove".
 */
type Entry = [action: CommentAction, isAllowed: boolean, label: string];

/**
 * What the surrounding context has to offer for an action to appear. Several actions share one
 * offer: with "delete" alone, all ways to remove or delete can appear, but neither editing nor
 * publishing. The Record type demands a line here for each action that is added.
 */
const offers: Record<CommentAction, CommentOffer> = {
  [CommentAction.Edit]: "edit",
  [CommentAction.HideForModeration]: "unpublish",
  [CommentAction.Unpublish]: "unpublish",
  [CommentAction.Approve]: "publish",
  [CommentAction.Publish]: "publish",
  [CommentAction.Remove]: "delete",
  [CommentAction.RemoveAndDelete]: "delete",
  [CommentAction.RemoveByAuthor]: "delete",
  [CommentAction.DeleteRemovedByAuthor]: "delete",
  [CommentAction.Delete]: "delete",
};

/**
 * Decides on labels, questions and messages. The action itself remains CommentAction.Delete in
 * both cases.
 */
export const getCommentDeleteType = (): CommentDeleteType =>
  authMgr.canAccessTrash() ? CommentDeleteType.TRASH : CommentDeleteType.DELETE;

/**
 * An entry has to be allowed by the comment and offered by the context; classic options also take
 * editing away from a hidden comment. The order of the lists below is the order in the menu. The
 * answer may be empty, and CommentActionsButton then shows nothing.
 */
export function getCommentActions(
  comment: CommentModel,
  options: CommentOptions = commentContextDefaults,
): CommentMenuEntry[] {
  const entries = comment.isOwnComment ? authorEntries(comment) : moderationEntries(comment);
  return entries
    .filter(([id, isAllowed]) => isAllowed && isOffered(options, offers[id]))
    .filter(([id]) => !options.isClassic || comment.isPublished || id !== CommentAction.Edit)
    .map(([id, , label]) => ({ id, text: i18n.get(`rendering.comments.actions.${label}`) }));
}

/**
 * Delete gives way when the author may remove the comment instead, so the two never stand side by
 * side.
 */
function authorEntries(comment: CommentModel): Entry[] {
  const { allowsDeletion, allowsAuthorRemoving } = comment;
  return [
    [CommentAction.Edit, comment.allowsEditing, "edit"],
    [CommentAction.Delete, allowsDeletion && !allowsAuthorRemoving, getCommentDeleteType()],
    [CommentAction.RemoveByAuthor, allowsAuthorRemoving, "remove-by-author"],
    [CommentAction.DeleteRemovedByAuthor, comment.allowsDeleteRemovedByAuthor, "delete-removed-by-author"],
  ];
}

/**
 * Removing and deleting share three entries whose conditions exclude each other: both allowed
 * gives RemoveAndDelete, only one gives Remove or Delete, and neither gives none. Whoever changes
 * one condition has to look at the other two, or an entry shows up twice or gets lost.
 */
function moderationEntries(comment: CommentModel): Entry[] {
  const { allowsDeletion, allowsRemoving } = comment;
  return [
    [CommentAction.HideForModeration, comment.allowsHideForModeration, "hide-for-moderation"],
    [CommentAction.Approve, comment.allowsApprove, "approve"],
    [CommentAction.Unpublish, comment.allowsUnpublishing, "unpublish"],
    [CommentAction.Publish, comment.allowsPublishing, "publish"],
    [CommentAction.RemoveAndDelete, allowsRemoving && allowsDeletion, "remove"],
    [CommentAction.Remove, allowsRemoving && !allowsDeletion, "remove"],
    [CommentAction.Delete, allowsDeletion && !allowsRemoving, getCommentDeleteType()],
    [CommentAction.DeleteRemovedByAuthor, comment.allowsDeleteRemovedByAuthor, "delete-removed-by-author"],
  ];
}
