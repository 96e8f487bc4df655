/** Sends what somebody wrote, and shows it as soon as the server has accepted it. */
import { type CommentBody, PostsClient } from "../../../core/api/PostsClient";
import type { Comment, Id } from "../../../core/api/records";
import { isCommentEditable, setCommentEditable } from "../../../core/state/commentSlice";
import { addPostComment } from "../../../core/state/postSlice";
import { queryCache } from "../../../core/state/queryCache";
import { store } from "../../../core/state/store";
import { CommentParentType } from "../../models/commentActions";
import { addToList, storeComment } from "../commentCache";

const posts = new PostsClient();

export async function sendComment(
  body: CommentBody,
  parentType: Comment["parentType"],
  parentId: Id,
): Promise<void> {
  const comment = await (parentType === CommentParentType.Post
    ? posts.createComment(body, parentId)
    : posts.createCommentReply(body, parentId));
  addToList(comment);
  store.dispatch(addPostComment({ id: comment.rootID }, queryCache));
}

export async function saveComment(body: CommentBody, commentId: Id): Promise<void> {
  storeComment(await posts.updateComment(body, commentId));
}

/** Another comment may be the one that is edited by now. */
export function closeEditForm(commentId: Id): void {
  if (isCommentEditable(store.getState(), commentId)) store.dispatch(setCommentEditable(commentId, false));
}
