/** Comments on posts and their replies, with what authors and channel editors may do to them. */
import type { Comment, Images, Link } from "../../src/core/api/records";
import type { StoredComment, StoredPost } from "../state";
import { addLikes, likesOf } from "./likes";
import { installationOf } from "./menu";
import { announceComment } from "./notifications";
import { resultPage } from "./paging";
import { personById } from "./people";
import type { Platform } from "./Platform";
import { postRecord, visiblePost } from "./posts";
import { allow, type Reader } from "./Reader";
import { found, invalid, missing } from "./Refusal";
import { type Api, bodyOf, type Call } from "./transport";

/**
 * How many replies come along inside a comment's record; the rest are read through the comment's
 * own list.
 */
const firstReplies = 5;

function newestFirst(a: StoredComment, b: StoredComment): number {
  // Compares the timestamps as text, which gives the order in time as long as they all share one
  // sortable format.
  return b.created.localeCompare(a.created);
}

function isModerator(reader: Reader, comment: StoredComment): boolean {
  // A reply has no channel of its own, so the right to moderate is found through the post at the
  // root of the thread.
  const post = reader.platform.state.posts.find(({ id }) => id === comment.rootID);
  return reader.edits(installationOf(reader.platform, post?.channelID));
}

/** Hidden comments are there for their moderators only; removed ones leave a placeholder for everybody. */
function isShown(reader: Reader, comment: StoredComment): boolean {
  // Only the published flag counts here. A comment with the status "hidden_for_moderation" stays
  // in the list, and commentRecord blanks its content instead.
  return comment.published || isModerator(reader, comment);
}

function childrenOf(reader: Reader, parentID: string): StoredComment[] {
  const { comments } = reader.platform.state;
  // The filter makes a new array, so sorting it leaves the order in the state alone.
  return comments
    .filter((comment) => comment.parentID === parentID && isShown(reader, comment))
    .sort(newestFirst);
}

/** Comments and replies together. */
export function commentsTotal(reader: Reader, post: StoredPost): number {
  // Counts the same for every reader: a moderator, who also sees unpublished comments, may find
  // more of them than this total says.
  return reader.platform.state.comments.filter(({ rootID, published }) => rootID === post.id && published)
    .length;
}

export function commentRecord(reader: Reader, comment: StoredComment): Comment {
  // Likes, translations and locale are taken out so that they don't reach the client in their
  // stored form.
  const { likedBy: _, translations: __, locale: ___, ...fields } = comment;
  const isRemoved = comment.status === "removed" || comment.status === "removed_by_author";
  // Removed content is blanked for everybody, moderators included, while content hidden for
  // moderation stays readable for those who must decide on it.
  const isWithheld =
    isRemoved || (comment.status === "hidden_for_moderation" && !isModerator(reader, comment));
  const isOwn = comment.authorID === reader.user?.id;
  // Only comments directly on a post look for replies, so the recursion below ends after one
  // level. With 8 visible replies, total is 8 and data holds the newest 5.
  const replies = comment.parentType === "post" ? childrenOf(reader, comment.id) : [];
  return {
    ...fields,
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

/**
 * The links are also the permissions: the delete and action routes refuse what is not offered
 * here. A new action therefore needs its link here and its effect in the changes table.
 */
function linksOf(reader: Reader, comment: StoredComment, isWithheld: boolean): Record<string, Link> {
  const isOwn = comment.authorID === reader.user?.id;
  // Being the author comes first: moderators get the author's actions on their own comments, not
  // those of moderation.
  const actions = isOwn
    ? authorActions(reader, comment)
    : isModerator(reader, comment)
      ? moderation(reader, comment)
      : [];
  if (!isWithheld && isForeign(reader, comment)) actions.push("translate");
  const path = `/api/comments/${comment.id}`;
  return Object.fromEntries(
    actions.map((action) => [
      action,
      action === "delete" ? reader.link(path, "DELETE") : reader.link(`${path}/${action}`, "POST"),
    ]),
  );
}

/** Authors delete what nobody answered; an answered comment leaves a placeholder behind. */
function authorActions(reader: Reader, { id, status }: StoredComment): string[] {
  // What a moderator removed is out of its author's hands; only a placeholder the author left can
  // still be deleted.
  if (status === "removed") return [];
  if (status === "removed_by_author") return ["deleteremovedbyauthor"];
  return childrenOf(reader, id).length > 0 ? ["removebyauthor"] : ["delete"];
}

function moderation({ platform }: Reader, { status, published }: StoredComment): string[] {
  if (status === "removed") return ["delete"];
  if (status === "removed_by_author") return ["deleteremovedbyauthor"];
  // Without the flag, moderators switch the published flag, which takes the comment out of the
  // lists. With it they change the status, which keeps its place in the thread.
  if (!platform.hasFlag("improved_comments_moderation"))
    return [published ? "unpublish" : "publish", "delete"];
  return [status === "hidden_for_moderation" ? "approve" : "hideformoderation", "remove", "delete"];
}

function isForeign(reader: Reader, { locale }: StoredComment): boolean {
  // Only the language counts, so "de_DE" is not foreign to a reader with "de_AT". A comment
  // without a locale is never offered for translation.
  return locale !== undefined && locale.slice(0, 2) !== reader.locale.slice(0, 2);
}

function visibleComment(reader: Reader, id: string): StoredComment {
  const comment = found(reader.platform.state.comments.find((candidate) => candidate.id === id));
  // The result is not used; the call is here to refuse when the reader may not see the post, even
  // if the comment itself is published.
  visiblePost(reader, comment.rootID);
  return found(isShown(reader, comment) ? comment : undefined);
}

function deleteWithReplies({ state }: Platform, { id }: StoredComment): void {
  // One pass is enough because replies can't have replies. The state gets a new array, so don't
  // hold on to the old one across this call.
  state.comments = state.comments.filter((comment) => comment.id !== id && comment.parentID !== id);
}

/** What each link does to the stored comment. */
const changes: Record<string, (comment: StoredComment) => void> = {
  publish: (comment) => (comment.published = true),
  unpublish: (comment) => (comment.published = false),
  hideformoderation: (comment) => (comment.status = "hidden_for_moderation"),
  approve: (comment) => (comment.status = "approved"),
  remove: (comment) => (comment.status = "removed"),
  removebyauthor: (comment) => (comment.status = "removed_by_author"),
};

export function addComments(api: Api, platform: Platform): void {
  const list = (c: Call, parentID: string) =>
    c.json(
      resultPage(c, childrenOf(c.var.reader, parentID), {
        show: (comment) => commentRecord(c.var.reader, comment),
        rights: c.var.reader.user ? ["CREATE"] : [],
      }),
    );

  // The comment is stored only after its body has been read and checked, so a refused body leaves
  // nothing behind and announces nothing.
  const create = async (c: Call, parent: Pick<StoredComment, "parentID" | "parentType" | "rootID">) => {
    const { reader } = c.var;
    const comment: StoredComment = {
      ...{ id: platform.newId(), entityType: "comment", authorID: reader.me.id, created: platform.now() },
      ...parent,
      ...(await contentOf(c)),
      published: true,
    };
    platform.state.comments.push(comment);
    announceComment(platform, comment);
    return c.json(commentRecord(reader, comment));
  };

  api.get("/api/articles/:id/comments", (c) => list(c, visiblePost(c.var.reader, c.req.param("id")).id));

  api.post("/api/articles/:id/comments", (c) => {
    const post = visiblePost(c.var.reader, c.req.param("id"));
    // Whether the post takes comments is read from its record for this reader: no comments field
    // there means a refusal.
    allow(postRecord(c.var.reader, post).comments !== undefined);
    return create(c, { parentID: post.id, parentType: "post", rootID: post.id });
  });

  api.get("/api/comments/:id", (c) =>
    c.json(commentRecord(c.var.reader, visibleComment(c.var.reader, c.req.param("id")))),
  );

  api.post("/api/comments/:id", async (c) => {
    const { reader } = c.var;
    const comment = visibleComment(reader, c.req.param("id"));
    allow(comment.authorID === reader.me.id);
    // With the old comment as fallback, a field left out keeps its value, while an image of null
    // takes the picture away.
    Object.assign(comment, await contentOf(c, comment));
    return c.json(commentRecord(reader, comment));
  });

  api.delete("/api/comments/:id", (c) => {
    const comment = visibleComment(c.var.reader, c.req.param("id"));
    // Authors of an answered comment are refused here, since their link is "removebyauthor". The
    // last argument only affects the "translate" link, so false does no harm.
    allow("delete" in linksOf(c.var.reader, comment, false));
    deleteWithReplies(platform, comment);
    return c.json({});
  });

  api.get("/api/comments/:id/comments", (c) => list(c, visibleComment(c.var.reader, c.req.param("id")).id));

  api.post("/api/comments/:id/comments", (c) => {
    const parent = visibleComment(c.var.reader, c.req.param("id"));
    // Keeps threads two levels deep, which commentRecord and deleteWithReplies rely on.
    if (parent.parentType !== "post") throw invalid("parentID");
    return create(c, { parentID: parent.id, parentType: "comment", rootID: parent.rootID });
  });

  addLikes(api, "/api/comments/:id/likes", visibleComment);

  // This pattern also fits ".../comments" and ".../likes", so it has to stay behind the routes for
  // those.
  api.post("/api/comments/:id/:action", (c) => {
    const { reader } = c.var;
    const action = c.req.param("action");
    const comment = visibleComment(reader, c.req.param("id"));
    // Gives back the record with the text as written. It comes before the check because the stored
    // comment's links never include "retranslate"; only a translated record does.
    if (action === "retranslate") return c.json(commentRecord(reader, comment));
    allow(action in commentRecord(reader, comment).links!);
    if (action === "translate") return c.json(translated(reader, comment));
    // The deleted comment is still held here, so the answer below can describe it, now without
    // replies. An offered action without an entry in changes, such as "delete", is refused by
    // found, as it has its own route.
    if (action === "deleteremovedbyauthor") deleteWithReplies(platform, comment);
    else found(changes[action])(comment);
    return c.json(commentRecord(reader, comment));
  });

  api.get("/api/users/:id/comments", (c) => {
    const { reader } = c.var;
    const { comments, posts } = platform.state;
    const written = comments
      .filter(({ authorID, rootID, status, published }) => {
        // A comment without a status counts as approved; placeholders and hidden comments are left
        // out, even when authors look at their own list.
        const isThere = authorID === c.req.param("id") && published && (!status || status === "approved");
        return isThere && reader.seesPost(posts.find(({ id }) => id === rootID));
      })
      .sort(newestFirst);
    return c.json(resultPage(c, written, { show: (comment) => withParent(reader, comment) }));
  });
}

async function contentOf(c: Call, old?: StoredComment): Promise<Pick<StoredComment, "text" | "image">> {
  // The defaults step in only for fields that are missing, not for null.
  const { text = old?.text ?? "", image = old?.image } = await bodyOf<{ text: string; image: Images | null }>(
    c,
  );
  if (typeof text !== "string") throw invalid("text");
  // Blank text is fine as long as there is a picture, whether new or kept from the old comment.
  if (text.trim() === "" && !image) throw missing("text");
  return { text, image };
}

function translated(reader: Reader, comment: StoredComment): Comment {
  const record = commentRecord(reader, comment);
  const language = reader.locale.slice(0, 2);
  // A stored translation must match the whole locale. Otherwise the text is only marked with the
  // language: "Hallo" becomes "[en] Hallo" for a reader with "en_US".
  const text = comment.translations?.[reader.locale] ?? `[${language}] ${comment.text}`;
  // Swaps "translate" for the way back to the original; nothing is stored, so the next read shows
  // the comment as written.
  const { translate: _, ...links } = record.links ?? {};
  return {
    ...record,
    text,
    links: { ...links, retranslate: reader.link(`/api/comments/${comment.id}/retranslate`, "POST") },
  };
}

function withParent(reader: Reader, comment: StoredComment): Comment {
  const { comments, posts } = reader.platform.state;
  // The parent of a top-level comment is a post, so nothing is found here and the post itself
  // becomes the parent. For a reply, the answered comment is the parent and carries the post as
  // its own.
  const answered = comments.find(({ id }) => id === comment.parentID);
  const post = posts.find(({ id }) => id === comment.rootID);
  const root = post && postRecord(reader, post);
  const parent = answered ? { ...commentRecord(reader, answered), parent: root } : root;
  return { ...commentRecord(reader, comment), parent };
}
