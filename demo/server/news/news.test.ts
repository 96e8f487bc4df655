// @vitest-environment node
import { beforeEach, describe, expect, test } from "vitest";
import type { Campaign, Comment, Link, Post, ResultPage, SessionInfo } from "../../../src/core/api/records";
import { createTestPlatform, idOf, type TestPlatform } from "../testPlatform";

/**
 * Runs the news routes as calls by signed-in people: emma, who reads, and edgar, who edits. Every
 * test gets a new platform, so likes, flags and saved posts do not carry over. `read` gives the
 * data of a GET, and `follow` calls a link just as a record offered it, which tests the links
 * along with the routes behind them.
 */
let { platform, call, signIn }: TestPlatform = createTestPlatform();
let emma: SessionInfo;
let edgar: SessionInfo;
const post = `/api/posts/${idOf(30)}`;

beforeEach(async () => {
  // The parentheses make this an assignment to the variables above; without them the brace would
  // open a block.
  ({ platform, call, signIn } = createTestPlatform());
  emma = await signIn("emma");
  edgar = await signIn("edgar");
});

/**
 * Drops the status, so tests of refusals use `call` instead.
 */
const read = async <T = Post>(path: string, session = emma) =>
  (await call<T>(`GET ${path}`, { session })).data;
/**
 * Links carry the full origin, while `call` expects a method and a path. A link that names no
 * method is a GET.
 */
const follow = async <T>({ href, method = "GET" }: Link, session = emma) =>
  call<T>(`${method} ${href.replace(platform.origins.a, "")}`, { session });

describe("posts", () => {
  test("links follow what the reader has done", async () => {
    const before = await read(post);
    expect(Object.keys(before.links!).sort()).toEqual(["accessors", "create_bookmark", "like"]);
    expect((await follow(before.links!.like!)).data).toEqual({ total: 1, isLiked: true });
    await follow(before.links!.create_bookmark!);
    const after = await read(post);
    expect(Object.keys(after.links!).sort()).toEqual(["accessors", "bookmark", "delete_bookmark", "unlike"]);
    expect(await read("/api/bookmarks")).toMatchObject({ total: 1, data: [{ targetID: idOf(30) }] });
    // The total is the same for everyone, but `isLiked` speaks of the person asking.
    expect((await read(post, edgar)).likes).toEqual({ total: 1, isLiked: false });
  });

  test("drafts are for editors; writing needs the right", async () => {
    const draft = `/api/posts/${idOf(37)}`;
    // To a reader a draft looks like a post that does not exist, hence 404. The post below is
    // visible and only the right is lacking, hence 403.
    expect((await call(`GET ${draft}`, { session: emma })).status).toBe(404);
    expect((await read(draft, edgar)).rights).toContain("MODIFY");
    expect((await call(`POST ${post}`, { session: emma, body: { highlighted: true } })).status).toBe(403);
    const create = { session: emma, body: { published: true } };
    expect((await call(`POST /api/channels/${idOf(20)}/articles`, create)).status).toBe(403);
  });

  test("saving keeps what is not sent, clears null, and announces what comes out", async () => {
    const save = async (body: object) => (await call<Post>(`POST ${post}`, { session: edgar, body })).data;
    const published = (await read(post)).published;
    const saved = await save({
      contents: { en_US: { teaser: "New", content: null }, de_DE: { title: "Eins" } },
      sharingURLs: '{"default":"https://a.example"}',
      published: true,
    });
    // The English title was not sent and stays, the null content is gone, and German is added
    // beside it.
    expect(saved.contents).toEqual({ en_US: { title: "One", teaser: "New" }, de_DE: { title: "Eins" } });
    // `true` on a post that is already out keeps its first publication time.
    expect([saved.published, saved.highlighted]).toEqual([published, undefined]);
    // Null for a whole locale removes that locale.
    expect((await save({ contents: { de_DE: null } })).contents).not.toHaveProperty("de_DE");

    // A time to come takes the post away from readers until then.
    await save({ published: "2999-01-01T00:00:00.000Z" });
    expect((await call(`GET ${post}`, { session: emma })).status).toBe(404);
    expect((await save({ published: null })).published).toBeUndefined();
    // The post has to be withdrawn first, or this save would not count as coming out. One unseen
    // entry shows that the earlier saves announced nothing.
    await save({ published: true, notificationChannels: "push, email" });
    expect(await read("/api/notifications/inbox")).toMatchObject({
      unseen: 1,
      data: [{ text: "New in Company" }],
    });
  });

  test("translation adds a marked locale and the way back", async () => {
    // Changed in the state directly: the translate link appears once the post has no texts in the
    // reader's language.
    platform.user(idOf(1))!.config.locale = "de_DE";
    const { data } = await follow<Post>((await read(post)).links!.translate!);
    expect(data.contents.de_DE).toMatchObject({ title: "[de] One", translated: true });
    expect(data.links).not.toHaveProperty("translate");
    // The way back has no German again, so the translation was part of the answer and not saved in
    // the post.
    expect((await follow<Post>(data.links!.original!)).data.contents).not.toHaveProperty("de_DE");
  });
});

describe("comments", () => {
  const write = async (path: string, text: string, session = emma) =>
    (await call<Comment>(`POST ${path}`, { session, body: { text } })).data;
  const list = `/api/articles/${idOf(30)}/comments`;

  test("have replies of one level, which count on the post and go with their comment", async () => {
    const comment = await write(list, "First");
    const replies = `/api/comments/${comment.id}/comments`;
    const reply = await write(replies, "Reply", edgar);
    // A reply cannot be answered, and the refusal is a 400 because the parent is the wrong kind,
    // not because emma lacks a right.
    expect(
      (await call(`POST /api/comments/${reply.id}/comments`, { session: emma, body: { text: "x" } })).status,
    ).toBe(400);
    // The comment and its reply both count.
    expect((await read(post)).comments?.total).toBe(2);
    expect(await read("/api/notifications/inbox")).toMatchObject({
      data: [{ text: "Edgar Berg replied to your comment" }],
    });

    // Read again as edgar, since links are made for one reader. Deleting the comment brings the
    // total from 2 to 0.
    await follow((await read<Comment>(`/api/comments/${comment.id}`, edgar)).links!.delete!, edgar);
    expect((await read(post)).comments?.total).toBe(0);
  });

  test("are answered as markup: what was typed is encoded, what the editor wrote with mentions is kept", async () => {
    const typed = await write(list, "1 < 2 <b>&amp;</b>");
    // The typed "&amp;" is encoded as well, so it shows as the five characters that were typed.
    expect(typed.text).toBe("1 &#60; 2 &#60;b&#62;&#38;amp;&#60;/b&#62;");
    platform.state.branch.config.flags.push("legendary_mentions_poc");
    expect((await write(list, "<b>Hello</b>")).text).toBe("<b>Hello</b>");
  });

  test("each reader gets the actions that are open to this person now", async () => {
    platform.state.branch.config.flags.push("improved_comments_moderation");
    const { id } = await write(list, "Oh!");
    const actions = async (session: SessionInfo) =>
      Object.keys((await read<Comment>(`/api/comments/${id}`, session)).links ?? {}).sort();
    // emma may delete as the author; the other two may moderate as well.
    expect([await actions(emma), await actions(edgar), await actions(await signIn("ada"))]).toEqual([
      ["delete"],
      ["delete", "hideformoderation", "remove"],
      ["delete", "hideformoderation", "remove"],
    ]);
    // She sees the comment, so this is 403 and not 404.
    expect((await call(`POST /api/comments/${id}/remove`, { session: emma })).status).toBe(403);

    const { links } = await read<Comment>(`/api/comments/${id}`, edgar);
    const hidden = await follow<Comment>(links!.hideformoderation!, edgar);
    expect(hidden.data).toMatchObject({ status: "hidden_for_moderation", text: "Oh!" });
    // The author still finds the comment but no longer its text, which moderators go on seeing.
    expect(await read<Comment>(`/api/comments/${id}`, emma)).toMatchObject({ text: "" });
    // Taken from the latest answer, because the links change with the status.
    const removed = await follow<Comment>(hidden.data.links!.remove!, edgar);
    expect(removed.data).toMatchObject({ status: "removed", text: "", links: { delete: {} } });
    // Removing leaves the comment in the list as an empty place; only deleting takes it out.
    expect((await read<ResultPage<Comment>>(list)).total).toBe(1);
    // Changing, answering and liking are all closed, though the comment itself is still found.
    for (const closed of [
      `/api/comments/${id}`,
      `/api/comments/${id}/comments`,
      `/api/comments/${id}/likes`,
    ]) {
      expect((await call(`POST ${closed}`, { session: emma, body: { text: "More" } })).status).toBe(403);
    }
  });
});

test("campaigns are for editors alone", async () => {
  const create = { session: emma, body: { title: "Summer party" } };
  expect((await call("POST /api/campaigns", create)).status).toBe(403);
  expect((await call("GET /api/campaigns", { session: emma })).status).toBe(403);
  // The session comes after the spread and so replaces emma's.
  const { data } = await call<Campaign>("POST /api/campaigns", { ...create, session: edgar });
  expect((await call(`GET /api/campaigns/${data.id}`, { session: emma })).status).toBe(403);
  expect(await read(`/api/campaigns/${data.id}`, edgar)).toMatchObject(create.body);
});
