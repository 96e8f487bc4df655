/** What can be done with a comment, and the states that moderation gives it. */

/** The menu's entries. Each one but `Edit` and `RemoveAndDelete` is the name of a link that the comment carries. */
export const CommentAction = {
  Edit: "edit",
  /** Until an editor approves it, only editors see what the comment says. */
  HideForModeration: "hideformoderation",
  Approve: "approve",
  Publish: "publish",
  Unpublish: "unpublish",
  /** By an editor; a placeholder stays. */
  Remove: "remove",
  /** Asks which of `Remove` and `Delete` is meant. */
  RemoveAndDelete: "removeanddelete",
  /** By its author; a placeholder stays. */
  RemoveByAuthor: "removebyauthor",
  DeleteRemovedByAuthor: "deleteremovedbyauthor",
  /** For good, or into the trash where there is one. */
  Delete: "delete",
} as const;
export type CommentAction = (typeof CommentAction)[keyof typeof CommentAction];

/** Chooses the wording only: the server decides what deleting means. */
export const CommentDeleteType = { TRASH: "trash", DELETE: "delete" } as const;
export type CommentDeleteType = (typeof CommentDeleteType)[keyof typeof CommentDeleteType];

export const CommentRemoveType = { REMOVE: "remove", DELETE: "delete" } as const;
export type CommentRemoveType = (typeof CommentRemoveType)[keyof typeof CommentRemoveType];

export const CommentStatus = {
  HiddenForModeration: "hidden_for_moderation",
  Removed: "removed",
  RemovedByAuthor: "removed_by_author",
  Approved: "approved",
} as const;
export type CommentStatus = (typeof CommentStatus)[keyof typeof CommentStatus];

export const CommentParentType = { Post: "post", Comment: "comment" } as const;
export type CommentParentType = (typeof CommentParentType)[keyof typeof CommentParentType];
