/** Comments on posts and their replies, with what authors and channel editors may do to them. */
import type { Comment, Images } from "../../../src/core/api/records";
import type { StoredComment } from "../../state";
import { announceComment } from "../inbox/notifications";
import { omit } from "../platform/omit";
import type { Platform } from "../platform/Platform";
import { type Reader, allow } from "../platform/Reader";
import { found, invalid, missing } from "../platform/Refusal";
import { escapeHtml } from "../texts/plainText";
import { type Api, type Call, bodyOf } from "../transport/Call";
import { resultPage } from "../transport/paging";
import { childrenOf, commentRecord, isShown, linksOf, newestFirst } from "./commentRecord";
import { addLikes } from "./likes";
import { postRecord, visiblePost } from "./postRecord";

/**
 * Serves comments out of one flat list, in which `parentID` names what is answered and `rootID`
 * the post at the top. Routes for a single comment first look it up here, which refuses one that
 * is gone, not shown, or under a post the reader may not see. They then ask the record or links
 * built for this reader whether the step is offered, so the interface and the checks follow the
 * same rules. Changes go straight into the stored object, and the answer is a record built afresh
 * from it.
 */
function visibleComment(reader: Reader, id: string): StoredComment {
  const comment = found(reader.platform.state.comments.find((candidate) => candidate.id === id));
  visiblePost(reader, comment.rootID);
  return found(isShown(reader, comment) ? comment : undefined);
}

/** Who may see the post may comment, if that is switched on. */
function checkCommenting(reader: Reader, postID: string): void {
  // The record carries `comments` only while the topic is on for channel and post, so its presence
  // is the whole test.
  allow(postRecord(reader, visiblePost(reader, postID)).comments !== undefined);
}

function deleteWithReplies({ state }: Platform, { id }: StoredComment): void {
  // One pass is enough because replies cannot be answered: a comment with two replies takes
  // exactly three entries out of the list.
  state.comments = state.comments.filter((comment) => comment.id !== id && comment.parentID !== id);
}

/** What each link does to the stored comment. */
const changes: Record<string, (comment: StoredComment) => void> = {
  // The first two touch `published` and the others `status`, so a hidden comment stays published
  // and both fields have to be asked.
  publish: (comment) => (comment.published = true),
  unpublish: (comment) => (comment.published = false),
  hideformoderation: (comment) => (comment.status = "hidden_for_moderation"),
  approve: (comment) => (comment.status = "approved"),
  remove: (comment) => (comment.status = "removed"),
  removebyauthor: (comment) => (comment.status = "removed_by_author"),
};

export function addComments(api: Api, platform: Platform): void {
  // Callers pass an id they have already checked. `CREATE` here says only that someone is signed
  // in; the POST routes check the rest.
  const list = (c: Call, parentID: string) =>
    c.json(
      resultPage(c, childrenOf(c.var.reader, parentID), {
        show: (comment) => commentRecord(c.var.reader, comment),
        rights: c.var.reader.user ? ["CREATE"] : [],
      }),
    );

  // Checks nothing about the parent, so callers do that first. The body is read before the comment
  // is stored, and a refused text therefore leaves nothing in the list.
  const create = async (c: Call, parent: Pick<StoredComment, "parentID" | "parentType" | "rootID">) => {
    const { reader } = c.var;
    const comment: StoredComment = {
      id: platform.newId(),
      entityType: "comment",
      authorID: reader.me.id,
      created: platform.now(),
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
    const id = c.req.param("id");
    checkCommenting(c.var.reader, id);
    // Directly under a post, parent and root are the same id.
    return create(c, { parentID: id, parentType: "post", rootID: id });
  });

  api.get("/api/comments/:id", (c) =>
    c.json(commentRecord(c.var.reader, visibleComment(c.var.reader, c.req.param("id")))),
  );

  api.post("/api/comments/:id", async (c) => {
    const { reader } = c.var;
    const comment = visibleComment(reader, c.req.param("id"));
    allow(commentRecord(reader, comment).rights?.includes("MODIFY") ?? false);
    // Handing over the stored comment lets `contentOf` keep the part that was not sent. Status,
    // author and time stay as they were.
    Object.assign(comment, await contentOf(c, comment));
    return c.json(commentRecord(reader, comment));
  });

  api.delete("/api/comments/:id", (c) => {
    const comment = visibleComment(c.var.reader, c.req.param("id"));
    allow("delete" in linksOf(c.var.reader, comment, false));
    deleteWithReplies(platform, comment);
    return c.body(null, 204);
  });

  api.get("/api/comments/:id/comments", (c) => list(c, visibleComment(c.var.reader, c.req.param("id")).id));

  api.post("/api/comments/:id/comments", (c) => {
    const { reader } = c.var;
    const parent = visibleComment(reader, c.req.param("id"));
    // Keeps replies to one level, which `deleteWithReplies` relies on.
    if (parent.parentType !== "post") throw invalid("parentID");
    checkCommenting(reader, parent.rootID);
    // Commenting can be on for the post and still be closed under this comment, for instance once
    // it has been removed.
    allow(commentRecord(reader, parent).comments?.rights?.includes("CREATE") ?? false);
    return create(c, { parentID: parent.id, parentType: "comment", rootID: parent.rootID });
  });

  // `find` has to return the stored comment and not its record, since `addLikes` writes `likedBy`
  // into it.
  addLikes(api, "/api/comments/:id/likes", (reader, id) => {
    const comment = visibleComment(reader, id);
    allow(commentRecord(reader, comment).likes !== undefined);
    return comment;
  });

  // This pattern also matches the POST paths for replies and likes. Those are registered earlier
  // and so answer first; moved above them, this route would take their calls.
  api.post("/api/comments/:id/:action", (c) => {
    const { reader } = c.var;
    const action = c.req.param("action");
    const comment = visibleComment(reader, c.req.param("id"));
    // Comes before the link check because `commentRecord` does not offer this link: only
    // `translated` adds it to its answer.
    if (action === "retranslate") return c.json(commentRecord(reader, comment));
    allow(action in commentRecord(reader, comment).links!);
    if (action === "translate") return c.json(translated(reader, comment));
    // The object in hand outlives its removal from the list, so the answer below can still be
    // built. A link without an entry in `changes`, such as "delete", is refused by `found`.
    if (action === "deleteremovedbyauthor") deleteWithReplies(platform, comment);
    else found(changes[action])(comment);
    return c.json(commentRecord(reader, comment));
  });

  api.get("/api/users/:id/comments", (c) => {
    const { reader } = c.var;
    const { comments, posts } = platform.state;
    const written = comments
      .filter(({ authorID, rootID, status, published }) => {
        // A comment without a status was not moderated and counts as approved.
        const isThere = authorID === c.req.param("id") && published && (!status || status === "approved");
        return isThere && reader.seesPost(posts.find(({ id }) => id === rootID));
      })
      .sort(newestFirst);
    return c.json(resultPage(c, written, { show: (comment) => withParent(reader, comment) }));
  });
}

async function contentOf(c: Call, old?: StoredComment): Promise<Pick<StoredComment, "text" | "image">> {
  // The default steps in for a missing image only: leaving `image` out keeps the old one, while
  // null takes it away.
  const { text: sent, image = old?.image } = await bodyOf<{ text?: string; image?: Images | null }>(c);
  if (sent !== undefined && typeof sent !== "string") throw invalid("text");
  // The old text is markup already. Escaping it again would turn "&#60;" into "&#38;#60;".
  const text = sent === undefined ? (old?.text ?? "") : toMarkup(c.var.reader, sent);
  if (text.trim() === "" && !image) throw missing("text");
  return { text, image };
}

/** Comments are kept as markup. Clients send it where people can be mentioned, and else what was typed. */
function toMarkup({ platform }: Reader, text: string): string {
  return platform.hasFlag("legendary_mentions_poc") ? text : escapeHtml(text);
}

function translated(reader: Reader, comment: StoredComment): Comment {
  const record = commentRecord(reader, comment);
  // Without a stored translation, "Hello" reads "[de] Hello" for the locale "de_DE".
  const text = comment.translations?.[reader.locale] ?? `[${reader.locale.slice(0, 2)}] ${comment.text}`;
  const retranslate = reader.link(`/api/comments/${comment.id}/retranslate`, "POST");
  return { ...record, text, links: { ...omit(record.links ?? {}, "translate"), retranslate } };
}

function withParent(reader: Reader, comment: StoredComment): Comment {
  const { comments, posts } = reader.platform.state;
  // For a comment directly on a post no comment has the id in `parentID`, so the post itself
  // becomes the parent. A reply gets the answered comment, with the post as that one's parent.
  const answered = comments.find(({ id }) => id === comment.parentID);
  const post = posts.find(({ id }) => id === comment.rootID);
  const root = post && postRecord(reader, post);
  const parent = answered ? { ...commentRecord(reader, answered), parent: root } : root;
  return { ...commentRecord(reader, comment), parent };
}
