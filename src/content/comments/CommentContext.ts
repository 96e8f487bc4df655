/** How a list of comments shows each of them. */
import { createContext } from "react";

/** "asc": the oldest first. */
export type CommentSort = "asc" | "desc";

export interface CommentOptions {
  /** Names and pictures lead to the author's profile. */
  linkProfiles: boolean;
  /** Each comment names the post that it belongs to. */
  showPostLinks: boolean;
  withReplyAction: boolean;
  /** Of the replies. Default: as the company has chosen. */
  sort?: CommentSort;
  /** Scrolls to a comment by id, to the whole list ("stream") or to the field for a new comment ("create"). */
  focusTarget?: string;
}

export const commentContextDefaults: CommentOptions = {
  linkProfiles: true,
  showPostLinks: true,
  withReplyAction: true,
};

/** Whether it is one comment that the page was opened for. */
export const isCommentTarget = (target?: string): boolean =>
  !["stream", "create", undefined].includes(target);

export const CommentContext = createContext(commentContextDefaults);
