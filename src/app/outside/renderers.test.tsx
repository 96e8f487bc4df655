/*
 * Checks the content list, the comment thread and the page template in a DOM, without a server.
 * Most cases build a renderer in the body, hand it pages of records and read the rows back through
 * `texts`. The body is emptied before each case, and the signed-in user is "me". Where a thread
 * would send a request, a spy gives a prepared answer. Results that come later are waited for.
 */
import "../../ui-kit/html/testDocument";
import { beforeEach, expect, test, vi } from "vitest";
import { HypermediaLinkStore } from "../../core/api/HypermediaLinkStore";
import type { Comment, ResultPage } from "../../core/api/records";
import { removeFromList } from "../../core/comments/commentRecords";
import { PostsClient } from "../../core/posts/PostsClient";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { CommentsRenderer } from "./CommentsRenderer";
import { ContentListRenderer } from "./ContentListRenderer";
import { pageTemplate } from "./pageTemplate";

beforeEach(() => {
  yq._test = true;
  document.body.replaceChildren();
  vi.spyOn(authMgr, "getUserId").mockReturnValue("me");
});

/**
 * Gives the texts in document order, so that the comparisons check the order of the rows too.
 */
const texts = (selector: string) =>
  [...document.querySelectorAll(selector)].map(({ textContent }) => textContent);

test("a list shows each entry once, follows bookmarks to their posts, and counts what it has received", () => {
  const list = new ContentListRenderer({
    parent: document.body,
    type: "items",
    useSynchronousRendering: true,
    // Puts the id into the row, so that the expectations can compare ids.
    afterItemRender: (row, { id }) => Object.assign(row, { textContent: id }),
  });
  const bookmark = { id: "b", targetID: "c", targetType: "post", target: { id: "c" } };
  // The bookmark stands for the post "c". Its twin without a target gives no row, so three entries
  // are received and two are shown.
  list.render({ data: [{ id: "a" }, bookmark, { ...bookmark, target: null }], total: 5, limit: 3 });
  expect([list.hasMore(), list.isEOF]).toEqual([true, false]);
  list.render({ data: [{ id: "c" }, { id: "d" }], total: 5, limit: 3 });
  expect(texts(".item")).toEqual(["a", "c", "d"]);
  expect(texts(".first, .last")).toEqual(["a", "d"]);
  // The offset counts what was received, 3 + 2, although just three rows are shown. Counting rows
  // would ask for the same entries again.
  expect([list.getOffset(), list.hasMore(), list.isEOF]).toEqual([5, false, true]);
  list.empty();
  // The one entry received gives no row, so the blank slate has to appear although the total is 1.
  list.render({ data: [{ ...bookmark, target: null }], total: 1 });
  expect(texts(".blank-slate")).toHaveLength(1);
});

test("a row of a post leads to it, whatever its record lacks", () => {
  const list = new ContentListRenderer({
    parent: document.body,
    type: "posts",
    useSynchronousRendering: true,
  });
  const contents = { en_US: { title: "A &amp; <b>B</b>" } };
  const post = { id: "1", contents, channel: { contentType: "pictures" } };
  // The second record has neither contents nor a channel: its address falls back to "post", and
  // its title is empty.
  list.render({ data: [post, { id: "2" }], total: 2 } as object);
  const rows = [...document.querySelectorAll<HTMLElement>(".item")];
  expect(rows.map(({ dataset }) => dataset["href"])).toEqual([
    "/content/news/picture/1",
    "/content/news/post/2",
  ]);
  expect(texts(".post-title")).toEqual(["A & B", ""]);
});

test("a thread shows the newest comment beside the form, and loses what is deleted", () => {
  const comment = (id: string) =>
    ({ id, text: id, parentID: "p", parentType: "post", authorID: "a", published: true }) as Comment;
  // The total is 4 whatever the number of ids, so that `hasMore` depends on what has been
  // received.
  const page = (...ids: string[]) => ({ data: ids.map(comment), total: 4 }) as ResultPage<Comment>;
  const showLoadMoreButton = vi.fn();
  const thread = new CommentsRenderer({ parent: document.body, sort: "ASC", showLoadMoreButton });
  thread.prepare();
  // Pages arrive with the newest comment first, while "ASC" shows the oldest on top. The second
  // page therefore has to go above the first.
  thread.render(page("4", "3"));
  expect(thread.hasMore()).toBe(true);
  document.querySelector<HTMLElement>(".load-more")?.click();
  expect(showLoadMoreButton).toHaveBeenCalledOnce();
  thread.render(page("2", "1"));
  expect(texts(".comment-content")).toEqual(["1", "2", "3", "4"]);
  // The thread is not told directly: it has to learn of the removal by itself.
  removeFromList(comment("3"));
  thread.hideLoading();
  expect(texts(".comment-content")).toEqual(["1", "2", "4"]);
  // Four received less one removed gives 3. There must be no more to load, although the pages
  // spoke of a total of 4.
  expect([thread.getOffset(), thread.hasMore()]).toEqual([3, false]);
  thread.dispose();
  expect(document.body.children).toHaveLength(0);
});

test("scripts add comments, choose what readers may do with them, and learn of it", async () => {
  const comment = (id: string, fields: object = {}) =>
    ({ id, text: id, parentID: "p", parentType: "post", likes: {}, published: true, ...fields }) as Comment;
  // Throws on purpose: the translated text has to appear below all the same.
  const translate = vi.fn(() => {
    throw new Error("of the script");
  });
  vi.stubGlobal("reportError", vi.fn());
  const options = { parentID: "p", sort: "ASC", showActions: { translate }, showBlankSlate: "None" };
  const thread = new CommentsRenderer({ parent: document.body, ...options });
  thread.prepare();
  expect(texts(".blank-slate")).toEqual([]);
  thread.render({ data: [comment("3", { links: { translate: {}, unpublish: {} } })], total: 1 });
  // Of these four just "2" and "1" appear, above "3" and with "1" on top. "0" is left out, and "3"
  // is not repeated.
  thread.renderComment([comment("0"), comment("2"), comment("1"), comment("3")], 1, true);
  thread.renderComment([comment("4"), comment("5")]);
  await vi.waitFor(() => expect(texts(".comment-content")).toEqual(["1", "2", "3", "4", "5"]));
  expect(texts(".comment-actions, .comment-liking")).toEqual([]);

  const answer = vi.spyOn(HypermediaLinkStore, "performActionPromise");
  // The answer carries a new text for the comment "3", which has to show in its old place, the
  // third.
  answer.mockResolvedValueOnce(comment("3", { text: "three", links: { retranslate: {} } }));
  document.querySelector<HTMLElement>(".action-translate")?.click();
  await vi.waitFor(() => expect(translate).toHaveBeenCalledExactlyOnceWith("p", undefined));
  await vi.waitFor(() => expect(texts(".comment-content")[2]).toBe("three"));
  // With the last argument set, a comment that is there already shows its new text.
  thread.renderComment([comment("3", { text: "III" })], 0, false, true);
  await vi.waitFor(() => expect(texts(".comment-content")[2]).toBe("III"));
  thread.empty();
});

test("a thread of replies loads the further ones itself", async () => {
  const reply = (id: string) => ({ id, text: id, parentID: "c", parentType: "comment" }) as Comment;
  const load = vi.spyOn(PostsClient.prototype, "getCommentReplies");
  // The prepared answers are used up in this order: the first click fails, the second brings the
  // missing reply.
  load.mockRejectedValueOnce({ type: "req-abort-by-user" });
  load.mockResolvedValueOnce({ data: [reply("1")], total: 2 });
  const options = { parentID: "c", isReplyThread: true, showLoadMoreButton: true };
  const thread = new CommentsRenderer({ parent: document.body, ...options });
  thread.prepare();
  thread.render({ data: [reply("2")], total: 2 });
  const loadMore = () => document.querySelector<HTMLElement>(".load-more")?.click();
  loadMore();
  // After a failure the button is there again.
  await vi.waitUntil(() => document.querySelector(".load-more"));
  loadMore();
  await vi.waitFor(() => expect(texts(".comment-content")).toEqual(["2", "1"]));
  // The offset is 1 for the one reply handed over at the start; the failed call has not moved it.
  expect(load).toHaveBeenLastCalledWith("c", { limit: 5, offset: 1 });
  expect(thread.hasMore()).toBe(false);
});

test("a page object keeps what it defines itself", () => {
  const page = pageTemplate.extend({
    id: "plan",
    // A getter without a setter: assigning to `title` would throw here, so the case also shows
    // that `dispose` leaves it alone.
    get title() {
      return "Plan";
    },
    _hasHeaderLogo: () => true,
  });
  page._initUI();
  expect(page.getWidget().className).toBe("page plan");
  expect(page._hasHeaderLogo()).toBe(true);
  page.dispose();
  expect(page).toMatchObject({ title: "Plan", widget: undefined });
});
