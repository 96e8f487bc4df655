/**
 * Brings a comment to the server once. When the connection breaks, the comment may have arrived and only its answer got
 * lost: then it is looked for before it is sent again. So it is when no answer comes in time.
 */
import type { CommentFields } from "../api/api";
import { HttpError } from "../api/HttpError";
import { inTime } from "../api/inTime";
import type { Comment } from "../api/records";
import { PostsClient } from "../posts/PostsClient";
import { authMgr } from "../session/authMgr";
import { CommentParentType } from "./commentActions";
import { type CommentParent, getKnownComment } from "./commentRecords";

const client = new PostsClient();

/** Comments of which nobody knows whether they have arrived. */
const uncertain = new Set<string>();

export async function deliverComment(body: CommentFields, parent: CommentParent): Promise<Comment> {
  const key = JSON.stringify([parent.parentID, body.text]);
  // Without a connection this fails, too, and the comment stays where it was written.
  const arrived = uncertain.has(key) && (await inTime(findArrived(body, parent)));
  uncertain.delete(key);
  if (arrived) return arrived;
  try {
    return await inTime(create(body, parent));
  } catch (error) {
    if (error instanceof HttpError) throw error;
    uncertain.add(key);
    const comment = await inTime(findArrived(body, parent)).catch(() => Promise.reject(error));
    // It may still be on its way.
    if (!comment) throw error;
    uncertain.delete(key);
    return comment;
  }
}

const create = (body: CommentFields, { parentType, parentID }: CommentParent): Promise<Comment> =>
  parentType === CommentParentType.Post
    ? client.createComment(body, parentID)
    : client.createCommentReply(body, parentID);

/** The newest comments come first; one that was there before is another one. */
async function findArrived(body: CommentFields, parent: CommentParent): Promise<Comment | undefined> {
  const { parentType, parentID } = parent;
  const { data } = await (parentType === CommentParentType.Post
    ? client.getPostComments(parentID, { limit: 5 })
    : client.getCommentReplies(parentID, { limit: 5 }));
  return data?.find(
    ({ id, authorID, text }) =>
      authorID === authMgr.getUserId() && !getKnownComment(id) && words(text) === words(body.text),
  );
}

/** The server may keep special characters as markup. */
const words = (text: string) => text.replace(/&#?\w+;|[&<>"'\s]/g, "");
