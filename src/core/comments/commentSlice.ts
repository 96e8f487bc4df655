/** Which comment is being edited and which one's reply field is open: at most one of each in the whole app. */
import type { RootState } from "../state/store";

/**
 * `editable` means "open" for both types, also where the reply field is concerned.
 */
export type CommentFieldAction = {
  type: "COMMENT_SET_EDITABLE" | "COMMENT_SET_REPLYABLE";
  commentId: string;
  editable: boolean;
};

/**
 * Absent and empty both mean that no such form is open.
 */
export interface CommentState {
  editCommentId?: string;
  replyCommentId?: string;
}

const initialState: CommentState = {};

export function commentReducer(
  state: CommentState = initialState,
  action?: CommentFieldAction,
): CommentState {
  switch (action?.type) {
    case "COMMENT_SET_EDITABLE":
      // Closing clears the field whichever comment is named: with "c2" open, closing "c1" closes
      // "c2". Callers therefore ask `isCommentEditable` first when another comment may have taken
      // over.
      return { ...state, editCommentId: action.editable ? action.commentId : "" };
    case "COMMENT_SET_REPLYABLE":
      return { ...state, replyCommentId: action.editable ? action.commentId : "" };
    default:
      return state;
  }
}

export const setCommentEditable = (commentId: string, editable: boolean): CommentFieldAction => ({
  type: "COMMENT_SET_EDITABLE",
  commentId,
  editable,
});

export const setCommentReplyable = (commentId: string, replyable: boolean): CommentFieldAction => ({
  type: "COMMENT_SET_REPLYABLE",
  commentId,
  editable: replyable,
});

/**
 * An absent or empty id must be ruled out first, as it would equal the state in which nothing is
 * open.
 */
export const isCommentEditable = (state: RootState, id?: string): boolean =>
  !!id && id === state.comment.editCommentId;

export const isCommentReplyable = (state: RootState, id?: string): boolean =>
  !!id && id === state.comment.replyCommentId;
