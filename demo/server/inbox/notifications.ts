/** What people hear of by themselves: entries of the notification inbox and unread posts. */
import type { Id, InboxEntry, InboxPage, Locale } from "../../../src/core/api/records";
import type { StoredComment, StoredPost, StoredUser } from "../../state";
import { peopleWhoSee } from "../menu/installationRecord";
import { omit } from "../platform/omit";
import type { Platform } from "../platform/Platform";
import { found, invalid } from "../platform/Refusal";
import { plainText } from "../texts/plainText";
import { inLocale, titleFor, withTextsFor } from "../texts/titles";
import { type Api, bodyOf } from "../transport/Call";
import { wholeNumber } from "../transport/paging";

const texts = {
  en: {
    post: "New in {0}",
    comment: "{0} commented on your post",
    reply: "{0} replied to your comment",
    mention: "{0} mentioned you",
  },
  de: {
    post: "Neu in {0}",
    comment: "{0} hat Ihren Beitrag kommentiert",
    reply: "{0} hat auf Ihren Kommentar geantwortet",
    mention: "{0} hat Sie erwähnt",
  },
};

/**
 * A locale starting with "de", such as "de_AT", gives German; every other one, or none, gives
 * English.
 */
function textFor(user: StoredUser, name: keyof typeof texts.en, value: string): string {
  return texts[user.config.locale?.startsWith("de") ? "de" : "en"][name].replace("{0}", value);
}

function notify(
  platform: Platform,
  recipient: StoredUser,
  entry: Omit<InboxEntry, "id" | "createdAt" | "updatedAt">,
) {
  // Both times start out equal; a receipt moves `updatedAt` later.
  const createdAt = platform.now();
  const fields = { id: platform.newId(), createdAt, updatedAt: createdAt, recipientID: recipient.id };
  platform.state.inbox.push({ ...fields, ...entry });
}

/** A post came out: unread for everybody who may see it, announced where the post asks for it. */
export function announcePost(platform: Platform, post: StoredPost): void {
  const channel = platform.installation(post.channelID);
  for (const reader of peopleWhoSee(platform, channel)) {
    // Authors neither get their own post as unread nor hear of it.
    if (reader.id === post.authorID) continue;
    // Puts the post first and drops an earlier mention of it: [a, b] becomes [b, a] when b is
    // announced again, so no post counts twice.
    reader.unreadIDs = [post.id, ...(reader.unreadIDs ?? []).filter((id) => id !== post.id)];
    // The post is already unread for this reader; the inbox entry needs "push" in addition.
    if (!post.notificationChannels?.includes("push")) continue;
    const locale: Locale = reader.config.locale ?? platform.state.branch.config.defaultLocale;
    notify(platform, reader, {
      text: textFor(reader, "post", titleFor(channel?.config, locale)),
      caption: inLocale(post.contents, locale)?.title,
      link: postLink(post),
      source: "news",
      userId: post.authorID,
    });
  }
}

/** A comment or reply arrived: its author's counterpart hears of it, and everybody whom it mentions. */
export function announceComment(platform: Platform, comment: StoredComment): void {
  const { posts, comments } = platform.state;
  // `rootID` names the post even when the comment answers another comment.
  const post = posts.find(({ id }) => id === comment.rootID);
  const author = platform.user(comment.authorID);
  if (!post || !author) return;
  const isReply = comment.parentType === "comment";
  // The person answered is the author of the parent comment for a reply, otherwise the author of
  // the post.
  const answered = isReply ? comments.find(({ id }) => id === comment.parentID)?.authorID : post.authorID;
  // Mentions stand in the text as a `user-id` attribute with 24 hexadecimal digits; the group
  // picks out the ID.
  const mentioned = [...comment.text.matchAll(/user-id="([0-9a-f]{24})"/g)].map(([, id]) => id);
  const name = [author.firstName, author.lastName].filter(Boolean).join(" ");
  // The set gives each person one entry, even if mentioned twice or both mentioned and answered.
  for (const id of new Set([...mentioned, answered])) {
    const recipient = platform.user(id);
    // Nobody is told of their own comment, also when they answer or mention themselves.
    if (!recipient || recipient === author) continue;
    // A mention comes first: the author of the post, mentioned in a comment on it, reads
    // "mentioned you" and not "commented on your post".
    const kind = mentioned.includes(recipient.id) ? "mention" : isReply ? "reply" : "comment";
    notify(platform, recipient, {
      text: textFor(recipient, kind, name),
      caption: plainText(comment.text).slice(0, 120),
      link: `${postLink(post)}/comments/${comment.id}`,
      source: "comments",
      userId: author.id,
    });
  }
}

/**
 * Cuts the plural s off the type: "articles" leads to "/content/news/article/" and the ID.
 */
function postLink(post: StoredPost): string {
  return `/content/news/${post.contentType.slice(0, -1)}/${post.id}`;
}

export function addNotifications(api: Api, platform: Platform): void {
  // `filter` makes a new array, so sorting leaves the stored order alone. The entries are the
  // stored objects themselves, which is why the receipts below can change them in place. Newest
  // come first.
  const inboxOf = (userID: Id, order: "createdAt" | "updatedAt") =>
    platform.state.inbox
      .filter(({ recipientID }) => recipientID === userID)
      .sort((a, b) => b[order].localeCompare(a[order]));

  api.get("/api/notifications/inbox", (c) => {
    const { me } = c.var.reader;
    const { orderBy = "created", cursor } = c.req.query();
    const limit = wholeNumber(c, "limit") ?? 20;
    if (orderBy !== "created" && orderBy !== "updated") throw invalid("orderBy");
    const entries = inboxOf(me.id, `${orderBy}At`);
    // The cursor is the ID of the last entry already handed out. Without one the index is -1 and
    // the page starts at 0; with the cursor at index 19 and a limit of 20 it is slice(20, 40).
    const last = entries.findIndex(({ id }) => id === cursor);
    if (cursor && last < 0) throw invalid("cursor");
    const data = entries.slice(last + 1, last + 1 + limit);
    // Counted over the whole inbox by creation, whatever order or page was asked for. Before
    // anything was seen, "" is less than every time, so all entries are unseen.
    const newest = inboxOf(me.id, "createdAt");
    const page: InboxPage = {
      data: data.map((entry) => withTextsFor(c.var.reader.locale, omit(entry, "recipientID"))),
      unseen: newest.filter(({ createdAt }) => createdAt > (me.inboxSeen ?? "")).length,
      newestId: newest[0]?.id,
    };
    // With 45 entries and the cursor at index 39, five are left: 40 + 5 reaches 45, so the cursor
    // is null and callers stop.
    const isLastPage = last + 1 + data.length >= entries.length;
    return c.json({ ...page, cursor: isLastPage ? null : data.at(-1)?.id });
  });

  api.post("/api/notifications/inbox/receipts", async (c) => {
    const { me } = c.var.reader;
    const { type, newestId } = await bodyOf<{ type: string; newestId: Id }>(c);
    if (type !== "seen") throw invalid("type");
    const { createdAt } = found(inboxOf(me.id, "createdAt").find(({ id }) => id === newestId));
    // Moves forward alone: a late receipt for an older entry doesn't make newer ones unseen again.
    if (createdAt > (me.inboxSeen ?? "")) me.inboxSeen = createdAt;
    return c.body(null, 204);
  });

  api.post("/api/notifications/inbox/:id/receipts", async (c) => {
    // Searches the reader's own entries, so the ID of somebody else's is treated like an unknown
    // one.
    const entry = found(inboxOf(c.var.reader.me.id, "createdAt").find(({ id }) => id === c.req.param("id")));
    const { type } = await bodyOf<{ type: string }>(c);
    if (type !== "read" && type !== "unread") throw invalid("type");
    // Either receipt counts as an update and moves the entry to the front when ordered by
    // "updated"; its place by "created" stays.
    entry.updatedAt = platform.now();
    entry.readAt = type === "read" ? entry.updatedAt : undefined;
    return c.body(null, 204);
  });
}
