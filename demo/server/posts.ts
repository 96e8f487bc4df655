/** Posts of news channels: reading, writing, publishing, acknowledging and saving for later. */
import type { Acknowledgements, Link, Post, SaveRecord } from "../../src/core/api/records";
import type { StoredInstallation, StoredPost } from "../state";
import { commentsTotal } from "./comments";
import { installationRecord, peopleWhoSee, visibleInstallation } from "./installations";
import { addLikes, likesOf } from "./likes";
import { installationOf } from "./menu";
import { announcePost } from "./notifications";
import { resultPage } from "./paging";
import { matchesPerson, personById, userRecord } from "./people";
import type { Platform } from "./Platform";
import { allow, isPublished, type Reader } from "./Reader";
import { found } from "./Refusal";
import { mergeContents, notificationChannels, publicationTime, sharingURLs } from "./saving";
import { translation, withTranslation } from "./translations";
import { type Api, bodyOf } from "./transport";

/**
 * Stems of field names that are put together below: for "liking", a channel has likingAllowed and
 * likingEnabledDefault, a post has likingEnabled. A topic added here needs these fields in the
 * stored records, too.
 */
const topics = ["commenting", "liking", "acknowledging", "sharing"] as const;
type Topic = (typeof topics)[number];

/**
 * The times are ISO strings, so comparing them as text puts them in order of time. A post without
 * a publication time takes its place by its last change.
 */
export function newestFirst(a: StoredPost, b: StoredPost): number {
  return (b.published ?? b.updated).localeCompare(a.published ?? a.updated);
}

/**
 * Builds what a client gets of a stored post, for this one reader: rights, links and the state of
 * likes and acknowledgements differ from reader to reader, so the result must not be shared
 * between them.
 */
export function postRecord(reader: Reader, post: StoredPost): Post {
  // The fields named here stay on the server; everything else in the stored post goes out through
  // ...fields. A new field that clients must not see has to be taken out here, too.
  const { likedBy: _, acknowledgedBy: __, translations: ___, statistics: ____, ...fields } = post;
  const channel = installationOf(reader.platform, post.channelID);
  const may = (topic: Topic) => isOn(post, channel, topic);
  // What the channel permits at all, which the post cannot change. "highlighting" is added by hand
  // because it has no Enabled switch among the topics; a post has the plain field "highlighted"
  // instead.
  const allowed = Object.fromEntries(
    [...topics, "highlighting" as const].map((topic) => [
      `${topic}Allowed`,
      channel?.[`${topic}Allowed`] ?? false,
    ]),
  );
  // Later spreads win over earlier ones: likingEnabled as worked out by isOn, for example,
  // replaces the stored field that came in with ...fields, so clients see the outcome and not the
  // raw switch. A topic that is off leaves out its whole block.
  return {
    ...fields,
    ...allowed,
    ...Object.fromEntries(topics.map((topic) => [`${topic}Enabled`, may(topic)])),
    ref: `post.${post.id}`,
    channel: channel && (installationRecord(reader, channel) as Post["channel"]),
    author: personById(reader, post.authorID),
    layout: post.layout ?? channel?.layout,
    rights: reader.changes(post) ? ["MODIFY", "DELETE"] : [],
    ...(may("liking") && { likes: likesOf(reader, post) }),
    ...(may("acknowledging") && { acknowledgements: acknowledgementsOf(reader, post) }),
    ...(may("commenting") && {
      comments: { total: commentsTotal(reader, post), rights: reader.user ? ["CREATE"] : [] },
    }),
    ...(may("sharing") && { sharingURLs: { default: openLink(reader.platform, post), ...post.sharingURLs } }),
    links: linksOf(reader, post, may),
  };
}

/** What the channel allows and the post, or else the channel's default, switches on. */
function isOn(post: StoredPost, channel: StoredInstallation | undefined, topic: Topic): boolean {
  // The channel has the last word: a post with likingEnabled true stays without likes if its
  // channel is gone or does not allow them.
  if (!channel?.[`${topic}Allowed`]) return false;
  // An explicit false on the post counts, since ?? passes over null and undefined alone: with
  // likingEnabledDefault true, a post that says false is off, and one that says nothing is on.
  return post[`${topic}Enabled`] ?? channel[`${topic}EnabledDefault`] ?? false;
}

function openLink(platform: Platform, post: StoredPost): string {
  // Drops the plural ending, so that "articles" becomes "article" in the address. A content type
  // has to end in one letter too many for this to work.
  const kind = post.contentType.slice(0, -1);
  return `${platform.state.app.system.webURLs.default}/openlink/content/news/${kind}/${post.id}`;
}

/**
 * The calls that this reader can make next. They follow the present state, so a client gets either
 * "like" or "unlike", and either "create_bookmark" or "delete_bookmark".
 */
function linksOf(reader: Reader, post: StoredPost, may: (topic: Topic) => boolean): Record<string, Link> {
  const { user } = reader;
  // Without a signed-in user there is nobody to act for, so no links are handed out.
  if (!user) return {};
  const path = `/api/posts/${post.id}`;
  const links: Record<string, Link> = { accessors: reader.link(`${path}/accessors`) };
  if (may("liking")) {
    const { isLiked } = likesOf(reader, post);
    links[isLiked ? "unlike" : "like"] = reader.link(`${path}/likes`, isLiked ? "DELETE" : "POST");
  }
  // The link goes away once the reader has acknowledged; there is no counterpart to take it back.
  if (may("acknowledging") && !acknowledgementsOf(reader, post).isAcknowledged) {
    links.acknowledge = reader.link(`${path}/acknowledgements`, "POST");
  }
  if (user.bookmarkIDs?.includes(post.id)) {
    links.bookmark = reader.link(path);
    links.delete_bookmark = reader.link(`${path}/bookmark`, "DELETE");
  } else links.create_bookmark = reader.link(`${path}/bookmark`, "POST");
  return { ...links, ...translation(reader, path, post.contents) };
}

function acknowledgementsOf(reader: Reader, { acknowledgedBy = [] }: StoredPost): Acknowledgements {
  // For somebody who is not signed in the id is undefined, which matches no stored
  // acknowledgement, so the total is still given and isAcknowledged is false.
  const isAcknowledged = acknowledgedBy.some(({ userID }) => userID === reader.user?.id);
  return { total: acknowledgedBy.length, isAcknowledged };
}

export function visiblePost(reader: Reader, id: string): StoredPost {
  const post = reader.platform.state.posts.find((candidate) => candidate.id === id);
  // An unknown id and a post that the reader may not see both end up as undefined here, so the
  // caller cannot tell one from the other.
  return found(reader.seesPost(post) ? post : undefined);
}

export function addPosts(api: Api, platform: Platform): void {
  api.get("/api/posts", (c) => {
    const { reader } = c.var;
    // Here seesPost alone is not enough: it lets editors see drafts, which belong in their
    // channel's list and not in this one. The filter also makes a new array, so the sorting below
    // leaves the stored order alone.
    const posts = platform.state.posts.filter((post) => isPublished(post) && reader.seesPost(post));
    return c.json(resultPage(c, posts.sort(newestFirst), { show: (post) => postRecord(reader, post) }));
  });

  api.get("/api/posts/:id", (c) =>
    c.json(postRecord(c.var.reader, visiblePost(c.var.reader, c.req.param("id")))),
  );

  api.post("/api/posts/:id", async (c) => {
    const { reader } = c.var;
    const post = visiblePost(reader, c.req.param("id"));
    // Seeing comes first, changing second: somebody who cannot see the post is turned away by
    // visiblePost before rights are asked.
    allow(reader.changes(post));
    savePost(reader, post, await bodyOf<SaveRecord>(c));
    return c.json(postRecord(reader, post));
  });

  api.delete("/api/posts/:id", (c) => {
    const post = visiblePost(c.var.reader, c.req.param("id"));
    allow(c.var.reader.changes(post));
    platform.state.posts = platform.state.posts.filter((candidate) => candidate !== post);
    // Comments hang on the post by rootID and would be left without one. Bookmarks are not
    // touched; their list copes with ids whose post is gone.
    platform.state.comments = platform.state.comments.filter(({ rootID }) => rootID !== post.id);
    return c.json({});
  });

  // Editors see drafts and scheduled posts in their channel, too.
  api.get("/api/channels/:id/articles", (c) => {
    const { reader } = c.var;
    const channel = visibleInstallation(reader, c.req.param("id"));
    const posts = platform.state.posts.filter(
      (post) => post.channelID === channel.id && reader.seesPost(post),
    );
    return c.json(resultPage(c, posts.sort(newestFirst), { show: (post) => postRecord(reader, post) }));
  });

  api.post("/api/channels/:id/articles", async (c) => {
    const { reader } = c.var;
    const channel = visibleInstallation(reader, c.req.param("id"));
    allow(reader.contributes(channel));
    const changes = await bodyOf<SaveRecord>(c);
    // The least that a post needs before savePost can work on it. Whoever calls becomes both
    // author and creator; the changes may name another author, which savePost checks, while
    // creatorId stays.
    const post: StoredPost = {
      id: platform.newId(),
      entityType: "post",
      channelID: channel.id,
      contentType: channel.contentType ?? "articles",
      contents: {},
      updated: platform.now(),
      authorID: reader.me.id,
      creatorId: reader.me.id,
      notificationChannels: channel.notificationChannelsDefault,
    };
    savePost(reader, post, changes);
    // Stored after savePost has gone through, so a refusal in there leaves no half-made post
    // behind.
    platform.state.posts.push(post);
    return c.json(postRecord(reader, post));
  });

  api.get("/api/channels/:id/admins", (c) => {
    const { reader } = c.var;
    const { adminIDs = [] } = visibleInstallation(reader, c.req.param("id"));
    // Administrators of the whole platform count as well, even when the channel does not list them
    // in adminIDs.
    const admins = platform.state.users
      .filter((user) => adminIDs.includes(user.id) || user.role?.type === "admin")
      .filter((user) => matchesPerson(user, c.req.query("query") ?? ""));
    return c.json(resultPage(c, admins, { show: (user) => userRecord(reader, user) }));
  });

  // The shared like routes get the post through this function, which is where they learn whether
  // the reader sees it and whether liking is on.
  addLikes(api, "/api/posts/:id/likes", (reader, id) => {
    const post = visiblePost(reader, id);
    allow(isOn(post, installationOf(platform, post.channelID), "liking"));
    return post;
  });
  addAcknowledgements(api);
  addBookmarks(api, platform);

  api.post("/api/posts/:id/notifications", async (c) => {
    const post = visiblePost(c.var.reader, c.req.param("id"));
    // Announcing by hand is for editors, and for posts that are out; a draft would lead its
    // readers nowhere.
    allow(c.var.reader.changes(post) && isPublished(post));
    await bodyOf(c);
    announcePost(platform, post);
    return c.json({});
  });

  api.post("/api/posts/:id/translation", (c) => {
    const post = visiblePost(c.var.reader, c.req.param("id"));
    return c.json(withTranslation(c.var.reader, postRecord(c.var.reader, post), post.translations));
  });

  // Those whom a comment on the post may mention.
  api.get("/api/posts/:id/accessors", (c) => {
    const { reader } = c.var;
    const post = visiblePost(reader, c.req.param("id"));
    // Authors of comments on this post, as a set, since rank looks them up for each comparison of
    // the sort.
    const active = new Set(
      platform.state.comments.filter(({ rootID }) => rootID === post.id).map((c) => c.authorID),
    );
    // Lower comes first: the author 0, those who have commented 1, everybody else 2. An author who
    // has commented too is still 0.
    const rank = (id: string) => (id === post.authorID ? 0 : active.has(id) ? 1 : 2);
    const people = peopleWhoSee(platform, installationOf(platform, post.channelID))
      .filter((user) => user.id !== reader.me.id && user.status === "activated")
      .filter((user) => matchesPerson(user, c.req.query("query") ?? ""))
      .sort((a, b) => rank(a.id) - rank(b.id) || (a.firstName ?? "").localeCompare(b.firstName ?? ""));
    // Cut after the sort, so that the ten who are kept are the likeliest to be mentioned.
    return c.json({ data: people.slice(0, 10).map((user) => userRecord(reader, user)) });
  });
}

function addAcknowledgements(api: Api): void {
  api.get("/api/posts/:id/acknowledgements", (c) => {
    const { reader } = c.var;
    const { acknowledgedBy = [] } = visiblePost(reader, c.req.param("id"));
    return c.json(
      resultPage(c, acknowledgedBy, {
        show: ({ userID, created }) => ({ user: personById(reader, userID), created }),
        key: ({ userID }) => userID,
      }),
    );
  });

  api.post("/api/posts/:id/acknowledgements", (c) => {
    const { reader } = c.var;
    const post = visiblePost(reader, c.req.param("id"));
    allow(isOn(post, installationOf(reader.platform, post.channelID), "acknowledging"));
    // A second call changes nothing and keeps the time of the first, so the total counts people
    // and not calls.
    if (!acknowledgementsOf(reader, post).isAcknowledged) {
      const acknowledgement = { userID: reader.me.id, created: reader.platform.now() };
      // The newest goes to the front, and the list is replaced instead of changed in place. It may
      // be missing until the first acknowledgement.
      post.acknowledgedBy = [acknowledgement, ...(post.acknowledgedBy ?? [])];
    }
    return c.json(acknowledgementsOf(reader, post));
  });
}

function addBookmarks(api: Api, platform: Platform): void {
  api.get("/api/bookmarks", (c) => {
    const { reader } = c.var;
    const show = (id: string) => {
      // A bookmark outlives its post: when the post was deleted or is hidden from the reader by
      // now, the entry stays in the list with its id and no target.
      const post = platform.state.posts.find((candidate) => candidate.id === id);
      const target = post && reader.seesPost(post) ? postRecord(reader, post) : undefined;
      return { targetID: id, targetType: "post", target };
    };
    return c.json(resultPage(c, reader.me.bookmarkIDs ?? [], { show, key: (id) => id }));
  });

  api.post("/api/posts/:id/bookmark", (c) => {
    const { me } = c.var.reader;
    const { id } = visiblePost(c.var.reader, c.req.param("id"));
    // Taken out before it is put in front, so an id stands in the list once: bookmarking b in [a,
    // b] gives [b, a].
    me.bookmarkIDs = [id, ...(me.bookmarkIDs ?? []).filter((other) => other !== id)];
    return c.json({});
  });

  api.delete("/api/posts/:id/bookmark", (c) => {
    const { me } = c.var.reader;
    // Does not ask for the post itself, so the bookmark of one that is gone or hidden can still be
    // removed.
    me.bookmarkIDs = me.bookmarkIDs?.filter((id) => id !== c.req.param("id"));
    return c.json({});
  });
}

/** Changes a stored post as editors do; who may read it hears of it when it comes out. */
function savePost(reader: Reader, post: StoredPost, changes: Partial<SaveRecord>): void {
  const { platform } = reader;
  // Has to be read before the changes, because the post is changed in place and this is compared
  // with its state at the end.
  const wasOut = isPublished(post);
  const now = platform.now();
  if (changes.channelID !== undefined && changes.channelID !== post.channelID) {
    allow(reader.contributes(installationOf(platform, changes.channelID)));
    post.channelID = changes.channelID;
  }
  if (changes.authorID !== undefined && changes.authorID !== post.authorID) {
    // Handing a post to another author takes more than the right to change it. Sending the present
    // author along is no change and passes.
    allow(reader.me.rights?.includes("ACCESS_ADMIN_DASHBOARD") ?? false);
    post.authorID = changes.authorID;
  }
  for (const name of [...topics.map((topic) => `${topic}Enabled` as const), "highlighted" as const]) {
    // Tests for undefined and not for truth, so that false switches a topic off. A field that was
    // not sent keeps its value.
    if (changes[name] !== undefined) post[name] = changes[name];
  }
  if (changes.contents) post.contents = mergeContents(post.contents, changes.contents);
  if (changes.notificationChannels !== undefined) {
    post.notificationChannels = notificationChannels(changes.notificationChannels);
  }
  if (changes.sharingURLs !== undefined) post.sharingURLs = sharingURLs(changes.sharingURLs);
  if (changes.source) post.source = changes.source;
  // Undefined leaves the campaign as it is, null takes it away.
  if (changes.campaignId !== undefined) post.campaignId = changes.campaignId ?? undefined;
  post.published = publicationTime(post.published, changes.published, now);
  if (changes.unpublished !== undefined) {
    // A string sets the end of publication; another value that was sent, such as null, clears it.
    post.unpublished = typeof changes.unpublished === "string" ? changes.unpublished : undefined;
  }
  post.updated = now;
  // Announces the step from not published to published. Saving a post that is already out stays
  // silent.
  if (!wasOut && isPublished(post)) announcePost(platform, post);
}
