/** What people do with comments. It shows wherever the comment is shown; a failure rejects with its reason. */
import { answeredRecord } from "../api/answeredRecord";
import type { CommentFields } from "../api/api";
import { HypermediaLinkStore } from "../api/HypermediaLinkStore";
import { inTime } from "../api/inTime";
import type { Comment, Id } from "../api/records";
import { postWrites } from "../posts/postRecords";
import { PostsClient } from "../posts/PostsClient";
import { cacheMgr } from "../state/cacheMgr";
import { store } from "../state/store";
import { CommentAction, CommentParentType } from "./commentActions";
import {
  addToList,
  type CommentParent,
  commentWrites,
  getKnownComment,
  refetchList,
  removeFromList,
} from "./commentRecords";
import {
  isCommentEditable,
  isCommentReplyable,
  setCommentEditable,
  setCommentReplyable,
} from "./commentSlice";
import { deliverComment, type SendingMemory } from "./deliverComment";

const client = new PostsClient();

/** Writes a comment on a post, or a reply to a comment. */
export async function sendComment(
  body: CommentFields,
  parent: CommentParent,
  memory: SendingMemory,
): Promise<Comment | undefined> {
  const comment = await deliverComment(body, parent, memory);
  // What an earlier attempt has left may be shown already.
  if (comment && !getKnownComment(comment.id)) {
    addToList(comment);
    changeCommentCount(comment.rootID, 1);
  }
  void refetchList(parent);
  return comment;
}

/** Changes what a comment says. */
export async function saveComment(body: CommentFields, id: Id): Promise<void> {
  const abortion = new AbortController();
  try {
    const answer = await inTime(client.updateComment(body, id, abortion.signal));
    const comment = await answeredRecord(answer, () => client.getComment(id));
    if (comment) commentWrites.replace(comment);
  } finally {
    // What comes late would undo the next change.
    abortion.abort();
  }
}

/** The answer holds no text, so a translated comment stays translated. */
export function likeComment({ id, likes }: Comment, isLiked = true): Promise<void> {
  const expected = { isLiked, total: Math.max(0, (likes?.total ?? 0) + (isLiked ? 1 : -1)) };
  return commentWrites.send(id, "likes", expected, async () => {
    const answer = await client.setCommentLiked(id, isLiked);
    return { isLiked: answer?.isLiked ?? isLiked, total: answer?.total ?? expected.total };
  });
}

/** Shows a comment in the reader's language, or in its own words again. */
export async function translateComment(comment: Comment): Promise<void> {
  const action = HypermediaLinkStore.hasAction(comment, "retranslate") ? "retranslate" : "translate";
  commentWrites.replace(await HypermediaLinkStore.performActionPromise<Comment>(comment, action));
}

/** Hides, shows, approves or removes a comment, which stays in its list. */
export async function moderateComment(comment: Comment, action: CommentAction): Promise<void> {
  const answer = await HypermediaLinkStore.performActionPromise<Comment>(comment, action);
  const changed = await answeredRecord(answer, () => client.getComment(comment.id));
  if (!changed) return;
  commentWrites.replace(changed);
  changeCommentCount(comment.rootID, countOf(changed) - countOf(comment));
}

export type CommentDeletion = typeof CommentAction.Delete | typeof CommentAction.DeleteRemovedByAuthor;

/** Deletes a comment with its replies. */
export async function deleteComment(
  comment: Comment,
  action: CommentDeletion = CommentAction.Delete,
): Promise<void> {
  await HypermediaLinkStore.performActionPromise(comment, action);
  closeForms(comment.id);
  removeFromList(comment);
  changeCommentCount(comment.rootID, -countOf(comment) - (comment.comments?.total ?? 0));
  // The form below the replies stays when the last one is gone.
  if (comment.parentType === CommentParentType.Comment) showReplyForm(comment.parentID);
  void refetchList(comment);
}

/** Hidden comments do not count. */
const countOf = ({ published }: Comment) => (published === false ? 0 : 1);

function changeCommentCount(postId: Id, difference: number): void {
  if (difference === 0) return;
  postWrites.change(postId, ({ comments }) => ({
    comments: { ...comments, total: Math.max(0, (comments?.total ?? 0) + difference) },
  }));
  cacheMgr.dispatchPostsChanged(postId);
}

export function showReplyForm(commentId: Id): void {
  store.dispatch(setCommentReplyable(commentId, true));
}

export function showEditForm(commentId: Id): void {
  store.dispatch(setCommentEditable(commentId, true));
}

function closeForms(commentId: Id): void {
  closeEditForm(commentId);
  if (isCommentReplyable(store.getState(), commentId)) store.dispatch(setCommentReplyable(commentId, false));
}

/** Another comment may be the one that is edited by now. */
export function closeEditForm(commentId: Id): void {
  if (isCommentEditable(store.getState(), commentId)) store.dispatch(setCommentEditable(commentId, false));
}
