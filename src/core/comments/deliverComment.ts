/**
 * Brings a comment to the server once, also when an answer gets lost or comes late. Whoever has written the comment
 * remembers meanwhile what was sent.
 */
import { answeredRecord } from "../api/answeredRecord";
import type { CommentFields } from "../api/api";
import { inTime } from "../api/inTime";
import type { Comment } from "../api/records";
import { type Attempt, beginAttempt, findEarlier, sendNew } from "../api/sendOnce";
import { PostsClient } from "../posts/PostsClient";
import { authMgr } from "../session/authMgr";
import { CommentParentType } from "./commentActions";
import { type CommentParent, getKnownComment, getKnownTimes } from "./commentRecords";

const client = new PostsClient();

/** A comment that may have arrived without an answer. */
export interface SentComment extends Attempt {
  body: CommentFields;
}

export interface SendingMemory {
  /** By an earlier attempt. */
  sent?: SentComment;
  remember: (sent: SentComment) => void;
}

export async function deliverComment(
  body: CommentFields,
  parent: CommentParent,
  { sent: former, remember }: SendingMemory,
): Promise<Comment | undefined> {
  const earlier = former && (await findEarlier(former, () => findArrived(former, parent)));
  if (earlier && JSON.stringify(former.body) === JSON.stringify(body)) return earlier;
  // Its author has changed it, and cannot know yet that it has arrived.
  const isMeant = earlier && !getKnownComment(earlier.id) && earlier.rights?.includes("MODIFY");
  if (isMeant) {
    const changed = await inTime(client.updateComment(body, earlier.id));
    return answeredRecord(changed, () => client.getComment(earlier.id));
  }
  const sent = { ...beginAttempt(getKnownTimes()), body };
  remember(sent);
  const find = () => findArrived(sent, parent);
  return answeredRecord(await sendNew(sent, () => create(body, parent), find), find);
}

const create = (body: CommentFields, { parentType, parentID }: CommentParent): Promise<Comment> =>
  parentType === CommentParentType.Post
    ? client.createComment(body, parentID)
    : client.createCommentReply(body, parentID);

/** The newest comments come first. */
async function findArrived(
  { body: { text, image }, since }: SentComment,
  { parentType, parentID }: CommentParent,
): Promise<Comment | undefined> {
  const { data } = await (parentType === CommentParentType.Post
    ? client.getPostComments(parentID, { limit: 20 })
    : client.getCommentReplies(parentID, { limit: 20 }));
  return data?.find(
    (comment) =>
      comment.authorID === authMgr.getUserId() &&
      comment.created > since &&
      words(comment.text) === words(text) &&
      !comment.image === !image,
  );
}

/** The server may keep special characters as markup. */
const words = (text: string) => text.replace(/&#?\w+;|[&<>"'\s]/g, "");
