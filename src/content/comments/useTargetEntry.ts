/** The entry of a list that leads to the comment which the page was opened for. It may be older than what is loaded. */
import type { Comment, Id } from "../../core/api/records";
import { useNewsComment } from "../../core/comments/commentQueries";
import { isCommentTarget } from "./CommentContext";

export interface TargetEntry {
  id?: Id;
  /** The comment has been deleted, or cannot be loaded. */
  isMissing: boolean;
  refetch: () => unknown;
}

/** `parentID`: the post or the comment whose list it is. */
export function useTargetEntry(parentID: Id, focusTarget?: string): TargetEntry {
  const {
    data: comment,
    isError,
    refetch,
  } = useNewsComment(isCommentTarget(focusTarget) ? focusTarget : undefined);
  const id = entryOf(parentID, comment);
  return { id, isMissing: isError && (!comment || id !== comment.id), refetch };
}

/** A reply stands below the comment that it answers. */
export function entryOf(parentID: Id, comment?: Comment): Id | undefined {
  if (comment?.parentID === parentID) return comment.id;
  return comment?.rootID === parentID ? comment.parentID : undefined;
}
