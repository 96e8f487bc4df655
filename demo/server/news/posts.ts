/** Posts of news channels: reading, writing, publishing, acknowledging and saving for later. */
import type { SaveRecord } from "../../../src/core/api/records";
import type { StoredPost } from "../../state";
import { announcePost } from "../inbox/notifications";
import { peopleWhoSee, visibleInstallation } from "../menu/installationRecord";
import { matchesPerson } from "../people/findPeople";
import { listedPerson, userRecord } from "../people/userRecord";
import type { Platform } from "../platform/Platform";
import { type Reader, allow } from "../platform/Reader";
import { withTranslation } from "../texts/translations";
import { type Api, bodyOf, emptyJson } from "../transport/Call";
import { resultPage } from "../transport/paging";
import { addLikes } from "./likes";
import { acknowledgementsOf, isOn, newestFirst, postRecord, topics, visiblePost } from "./postRecord";
import { mergeContents, notificationChannels, publicationTime, sharingURLs } from "./saving";

/**
 * Registers the routes for posts and keeps their data in the platform's state. Those that change a
 * post find it with `visiblePost`, check the right with `allow`, and then alter the stored object.
 * New and existing posts are both written by `savePost`, which compares whether the post was out
 * before and after and announces it only on that change. Likes, acknowledgements and bookmarks
 * have their own helpers, called from here.
 */
export function addPosts(api: Api, platform: Platform): void {
  api.get("/api/posts", (c) => {
    const { reader } = c.var;
    // `seesPost` alone would let editors' drafts into this feed. The filter also makes a new
    // array, so sorting leaves the stored order alone.
    const posts = platform.state.posts.filter((post) => platform.isPublished(post) && reader.seesPost(post));
    return c.json(resultPage(c, posts.sort(newestFirst), { show: (post) => postRecord(reader, post) }));
  });

  api.get("/api/posts/:id", (c) =>
    c.json(postRecord(c.var.reader, visiblePost(c.var.reader, c.req.param("id")))),
  );

  api.post("/api/posts/:id", async (c) => {
    const { reader } = c.var;
    const post = visiblePost(reader, c.req.param("id"));
    allow(reader.changes(post));
    savePost(reader, post, await bodyOf<SaveRecord>(c));
    return c.json(postRecord(reader, post));
  });

  api.delete("/api/posts/:id", (c) => {
    const post = visiblePost(c.var.reader, c.req.param("id"));
    allow(c.var.reader.changes(post));
    platform.state.posts = platform.state.posts.filter((candidate) => candidate !== post);
    // Replies carry the same `rootID` as the comments they answer, so this takes both.
    platform.state.comments = platform.state.comments.filter(({ rootID }) => rootID !== post.id);
    return c.body(null, 204);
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
    // Starts without a publication time, so a body with `published: true` counts as coming out.
    // The channel's default for notifications is set first, for `savePost` to replace if the
    // editor chose otherwise.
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
    // Saved before it is added, so that a refused channel or author leaves no half-made post
    // behind. `announcePost` therefore gets a post that is not in the list yet.
    savePost(reader, post, changes);
    platform.state.posts.push(post);
    return c.json(postRecord(reader, post));
  });

  api.get("/api/channels/:id/admins", (c) => {
    const { reader } = c.var;
    const { adminIDs = [] } = visibleInstallation(reader, c.req.param("id"));
    // Platform admins count in every channel, beside those whom the channel names itself.
    const admins = platform.state.users
      .filter((user) => adminIDs.includes(user.id) || user.role?.type === "admin")
      .filter((user) => matchesPerson(user, c.req.query("query") ?? ""));
    return c.json(resultPage(c, admins, { show: (user) => userRecord(reader, user) }));
  });

  addLikes(api, "/api/posts/:id/likes", (reader, id) => {
    const post = visiblePost(reader, id);
    // Applies to reading the likes as well, since `addLikes` calls this for each of its routes.
    allow(isOn(post, platform.installation(post.channelID), "liking"));
    return post;
  });
  addAcknowledgements(api);
  addBookmarks(api, platform);

  api.post("/api/posts/:id/notifications", async (c) => {
    const post = visiblePost(c.var.reader, c.req.param("id"));
    // Only a post that is out can be announced again.
    allow(c.var.reader.changes(post) && platform.isPublished(post));
    const { notificationChannels: channels } = await bodyOf<Pick<SaveRecord, "notificationChannels">>(c);
    // A copy, so channels chosen for this one announcement do not change the stored post. Without
    // a choice the stored ones are used.
    announcePost(platform, {
      ...post,
      notificationChannels: notificationChannels(channels ?? post.notificationChannels),
    });
    return emptyJson(c);
  });

  api.post("/api/posts/:id/translation", (c) => {
    const post = visiblePost(c.var.reader, c.req.param("id"));
    // `postRecord` leaves the stored translations out, so they are handed over separately.
    return c.json(withTranslation(c.var.reader, postRecord(c.var.reader, post), post.translations));
  });

  // Those whom a comment on the post may mention.
  api.get("/api/posts/:id/accessors", (c) => {
    const { reader } = c.var;
    const post = visiblePost(reader, c.req.param("id"));
    const active = new Set(
      platform.state.comments.filter(({ rootID }) => rootID === post.id).map((c) => c.authorID),
    );
    // The post's author comes first, then those who have commented, then the rest. Ranks 0 and 2
    // differ by -2 and settle the order; equal ranks give 0 and leave it to the first name.
    const rank = (id: string) => (id === post.authorID ? 0 : active.has(id) ? 1 : 2);
    const people = peopleWhoSee(platform, platform.installation(post.channelID))
      .filter((user) => user.id !== reader.me.id && user.status === "activated")
      .filter((user) => matchesPerson(user, c.req.query("query") ?? ""))
      .sort((a, b) => rank(a.id) - rank(b.id) || (a.firstName ?? "").localeCompare(b.firstName ?? ""));
    // Cut only after sorting, so the ten best matches remain.
    return c.json({ data: people.slice(0, 10).map((user) => userRecord(reader, user)) });
  });
}

function addAcknowledgements(api: Api): void {
  api.get("/api/posts/:id/acknowledgements", (c) => {
    const { reader } = c.var;
    const { acknowledgedBy = [] } = visiblePost(reader, c.req.param("id"));
    return c.json(
      resultPage(c, acknowledgedBy, {
        show: ({ userID, created }) => ({ user: listedPerson(reader, userID), created }),
        // These entries have no id of their own; the person's serves, as each acknowledges once.
        key: ({ userID }) => userID,
        most: 50,
      }),
    );
  });

  api.post("/api/posts/:id/acknowledgements", (c) => {
    const { reader } = c.var;
    const post = visiblePost(reader, c.req.param("id"));
    allow(isOn(post, reader.platform.installation(post.channelID), "acknowledging"));
    // A second call keeps the first entry with its time.
    if (!acknowledgementsOf(reader, post).isAcknowledged) {
      const acknowledgement = { userID: reader.me.id, created: reader.platform.now() };
      post.acknowledgedBy = [acknowledgement, ...(post.acknowledgedBy ?? [])];
    }
    return c.json(acknowledgementsOf(reader, post));
  });
}

function addBookmarks(api: Api, platform: Platform): void {
  api.get("/api/bookmarks", (c) => {
    const { reader } = c.var;
    const show = (id: string) => {
      const post = platform.state.posts.find((candidate) => candidate.id === id);
      // A bookmark whose post is deleted or hidden stays in the list without a target, so the
      // total still matches the saved ids.
      const target = post && reader.seesPost(post) ? postRecord(reader, post) : undefined;
      return { targetID: id, targetType: "post", target };
    };
    return c.json(resultPage(c, reader.me.bookmarkIDs ?? [], { show, key: (id) => id }));
  });

  api.post("/api/posts/:id/bookmark", (c) => {
    const { me } = c.var.reader;
    const { id } = visiblePost(c.var.reader, c.req.param("id"));
    // Saving again moves the post to the front without doubling it: with a, b, c saved, c gives c,
    // a, b.
    me.bookmarkIDs = [id, ...(me.bookmarkIDs ?? []).filter((other) => other !== id)];
    return c.json({});
  });

  api.delete("/api/posts/:id/bookmark", (c) => {
    const { me } = c.var.reader;
    // The id is not looked up among the posts, so a bookmark can go even when its post is no
    // longer there.
    me.bookmarkIDs = me.bookmarkIDs?.filter((id) => id !== c.req.param("id"));
    return c.json({});
  });
}

/** Changes a stored post as editors do; who may read it hears of it when it comes out. */
function savePost(reader: Reader, post: StoredPost, changes: Partial<SaveRecord>): void {
  const { platform } = reader;
  // Has to be taken before anything changes, as the last line compares against it.
  const wasOut = platform.isPublished(post);
  const now = platform.now();
  if (changes.channelID !== undefined && changes.channelID !== post.channelID) {
    // Callers have checked the right to the post where it is now; moving it also needs the right
    // to write in the new channel.
    allow(reader.contributes(platform.installation(changes.channelID)));
    post.channelID = changes.channelID;
  }
  // Sending the present author back is no change and needs no right, so a form may send all its
  // fields.
  if (changes.authorID !== undefined && changes.authorID !== post.authorID) {
    allow(reader.me.rights?.includes("ACCESS_ADMIN_DASHBOARD") ?? false);
    post.authorID = changes.authorID;
  }
  for (const name of [...topics.map((topic) => `${topic}Enabled` as const), "highlighted" as const]) {
    // Only undefined means "not sent": a false is stored and switches the topic off.
    if (changes[name] !== undefined) post[name] = changes[name];
  }
  if (changes.contents) post.contents = mergeContents(post.contents, changes.contents);
  if (changes.notificationChannels !== undefined) {
    post.notificationChannels = notificationChannels(changes.notificationChannels);
  }
  if (changes.sharingURLs !== undefined) post.sharingURLs = sharingURLs(changes.sharingURLs);
  if (changes.source) post.source = changes.source;
  // Null takes the post out of its campaign, and a missing field leaves it there.
  if (changes.campaignId !== undefined) post.campaignId = changes.campaignId ?? undefined;
  // Called even when nothing was sent, so the old time goes in too: `true` keeps the time of a
  // post that is already out, and null clears it.
  post.published = publicationTime(post.published, changes.published, now);
  if (changes.unpublished !== undefined) {
    // A string sets the end; whatever else was sent clears it.
    post.unpublished = typeof changes.unpublished === "string" ? changes.unpublished : undefined;
  }
  post.updated = now;
  // A post scheduled for later is not out yet at this point, so saving it announces nothing.
  // Saving one that was out before does not announce it again.
  if (!wasOut && platform.isPublished(post)) announcePost(platform, post);
}
