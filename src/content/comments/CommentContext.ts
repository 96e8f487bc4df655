/** How a list of comments shows each of them. */
import { createContext } from "react";
import type { Comment } from "../../core/api/records";

/** "asc": the oldest first. */
export type CommentSort = "asc" | "desc";

/** What a list can leave out of all that readers may do with its comments. */
export type CommentOffer = "translate" | "like" | "edit" | "unpublish" | "publish" | "delete";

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
  /** How often the reader has followed a link to the page that is open already: each time, the target comes into view. */
  timesCalled?: number;
  /** Default: all that the reader may do. */
  offers?: readonly CommentOffer[];
  /** Is told what the reader has done with a comment of the list. */
  onAction?: (action: string, comment: Comment) => unknown;
  /** On phones with the older navigation: below a hidden comment, nothing is changed, hidden or shown. */
  isClassic?: boolean;
  /** Path of the page that shows the comments. Default: the post's. */
  pageLink?: string;
}

export const commentContextDefaults: CommentOptions = {
  linkProfiles: true,
  showPostLinks: true,
  withReplyAction: true,
};

export const isOffered = ({ offers }: CommentOptions, offer: CommentOffer): boolean =>
  offers?.includes(offer) ?? true;

/** Whether it is one comment that the page was opened for. */
export const isCommentTarget = (target?: string): boolean =>
  !["stream", "create", undefined].includes(target);

export const CommentContext = createContext(commentContextDefaults);
