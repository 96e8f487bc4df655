/** How a comment is shown to its reader, with what authors and channel editors may do to it. */
import type { Comment, Link } from "../../../src/core/api/records";
import type { StoredComment, StoredPost } from "../../state";
import { personById } from "../people/userRecord";
import { omit } from "../platform/omit";
import type { Reader } from "../platform/Reader";
import { likesOf } from "./likes";

/**
 * Builds the record of a comment for one reader. Whether its content is withheld is decided first,
 * and text, image, likes, rights and the link for translation follow from that. Replies are built
 * by the same function, at most this many per comment, while their total counts all that the
 * reader is shown. The other links depend on whether the reader wrote the comment or edits the
 * channel of its post.
 */
const firstReplies = 5;

export function newestFirst(a: StoredComment, b: StoredComment): number {
  // Comparing b with a puts later dates first; as text this works because ISO dates sort in order
  // of time.
  return b.created.localeCompare(a.created);
}

function isModerator(reader: Reader, comment: StoredComment): boolean {
  // The post is found through `rootID`, since the parent of a reply is a comment and not the post.
  const post = reader.platform.state.posts.find(({ id }) => id === comment.rootID);
  return reader.edits(reader.platform.installation(post?.channelID));
}

/** Hidden comments are there for their moderators only; removed ones leave a placeholder for everybody. */
export function isShown(reader: Reader, comment: StoredComment): boolean {
  return comment.published || isModerator(reader, comment);
}

export function childrenOf(reader: Reader, parentID: string): StoredComment[] {
  const { comments } = reader.platform.state;
  return comments
    .filter((comment) => comment.parentID === parentID && isShown(reader, comment))
    .sort(newestFirst);
}

/** Comments and replies together. */
export function commentsTotal(reader: Reader, post: StoredPost): number {
  return reader.platform.state.comments.filter(({ rootID, published }) => rootID === post.id && published)
    .length;
}

export function commentRecord(reader: Reader, comment: StoredComment): Comment {
  const isRemoved = comment.status === "removed" || comment.status === "removed_by_author";
  // Removed content is withheld from moderators too, whereas a comment hidden for moderation is
  // withheld from everyone else, its author included.
  const isWithheld =
    isRemoved || (comment.status === "hidden_for_moderation" && !isModerator(reader, comment));
  const isOwn = comment.authorID === reader.user?.id;
  // Only comments directly on a post get replies, so the recursion below ends after one level.
  const replies = comment.parentType === "post" ? childrenOf(reader, comment.id) : [];
  return {
    ...omit(comment, "likedBy", "translations", "locale"),
    ...(isWithheld && { text: "", image: null }),
    ref: `comment.${comment.id}`,
    author: personById(reader, comment.authorID),
    rights: isOwn && !isWithheld ? ["MODIFY"] : [],
    ...(!isWithheld && { likes: likesOf(reader, comment) }),
    comments: {
      total: replies.length,
      rights: comment.parentType === "post" && !isWithheld ? ["CREATE"] : [],
      data: replies.slice(0, firstReplies).map((reply) => commentRecord(reader, reply)),
    },
    links: linksOf(reader, comment, isWithheld),
  };
}

export function linksOf(reader: Reader, comment: StoredComment, isWithheld: boolean): Record<string, Link> {
  const isOwn = comment.authorID === reader.user?.id;
  // Authorship goes first: moderators get the author's actions on their own comments, not those of
  // moderation.
  const actions = isOwn
    ? authorActions(reader, comment)
    : isModerator(reader, comment)
      ? moderation(reader, comment)
      : [];
  if (!isWithheld && isForeign(reader, comment)) actions.push("translate");
  const path = `/api/comments/${comment.id}`;
  // Deleting uses the address of the comment itself, other actions a path below it: `approve` on
  // comment 7 becomes a POST to `/api/comments/7/approve`.
  return Object.fromEntries(
    actions.map((action) => [
      action,
      action === "delete" ? reader.link(path, "DELETE") : reader.link(`${path}/${action}`, "POST"),
    ]),
  );
}

/** Authors delete what nobody answered; an answered comment leaves a placeholder behind. */
function authorActions(reader: Reader, { id, status }: StoredComment): string[] {
  if (status === "removed") return [];
  if (status === "removed_by_author") return ["deleteremovedbyauthor"];
  return childrenOf(reader, id).length > 0 ? ["removebyauthor"] : ["delete"];
}

function moderation({ platform }: Reader, { status, published }: StoredComment): string[] {
  if (status === "removed") return ["delete"];
  if (status === "removed_by_author") return ["deleteremovedbyauthor"];
  // Without the flag the choice depends on `published`, with it on `status`. A comment hidden for
  // moderation then offers approve, remove and delete.
  if (!platform.hasFlag("improved_comments_moderation"))
    return [published ? "unpublish" : "publish", "delete"];
  return [status === "hidden_for_moderation" ? "approve" : "hideformoderation", "remove", "delete"];
}

function isForeign(reader: Reader, { locale }: StoredComment): boolean {
  // Only the language part counts, so `de_DE` and `de_AT` are not foreign to each other. A comment
  // without a locale gets no translation link.
  return locale !== undefined && locale.slice(0, 2) !== reader.locale.slice(0, 2);
}
