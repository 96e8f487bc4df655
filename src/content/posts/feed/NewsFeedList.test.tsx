/*
 * Runs the whole feed, from the list's handle down to the cards, against the real store and a
 * faked server call. Each test renders a first page through show and then scrolls, clicks or uses
 * the handle, and reads the result from the document. Deferred answers let a test hold a page back
 * and do something else in the meantime. Everything that changes state is wrapped in act, so that
 * React has finished before the expectations are checked.
 */
import { act, createRef } from "react";
import { createRoot, type Root } from "react-dom/client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { api } from "../../../core/api/api";
import type { Channel, Post, ResultPage } from "../../../core/api/records";
import { Deferred } from "../../../core/deferred";
import { updatePostLikes } from "../../../core/posts/postSlice";
import { store } from "../../../core/state/store";
import { yq } from "../../../core/yq";
import type { FeedOptions } from "./FeedOptionsContext";
import type { FeedEntry } from "./FeedEntry";
import { NewsFeedList, type NewsFeedListHandle } from "./NewsFeedList";

// Runs the callback at once, so that nothing in these tests waits for a layout.
vi.mock("../../../ui-kit/dom/onceLaidOut", () => ({
  onceLaidOut: (_element: Element, callback: () => void) => callback(),
}));

/**
 * Only the fields these tests need, hence the cast. Given fields replace the defaults as a whole:
 * contents passed in must bring their own title.
 */
const post = (id: string, fields: Partial<Post> = {}) =>
  ({
    id,
    entityType: "post",
    contentType: "articles",
    contents: { en_US: { title: `Title ${id}` } },
    likingAllowed: true,
    likingEnabled: true,
    likes: { total: 3, isLiked: false },
    ...fields,
  }) as Post;

const channel = (id: string, ...posts: Post[]) =>
  ({
    id,
    entityType: "installation",
    pluginID: "news",
    contentType: "articles",
    articles: { data: posts },
  }) as Channel;

/**
 * Its presence is what makes the list offer more; where it is used, the server call is faked.
 */
const next = { next: { href: "https://server.example/api/more" } };

let root: Root;
const list = createRef<NewsFeedListHandle>();
const titles = () =>
  Array.from(document.querySelectorAll(".news-feed-post-title"), (title) => title.textContent);
const card = (id: string) => document.querySelector(`[data-post-id="${id}"]`);
/**
 * Null while a page is loading as well as when no further one exists.
 */
const loadMore = () => document.querySelector<HTMLElement>("[data-testid=feed-load-more]");

beforeEach(() => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  yq._test = true;
  document.body.innerHTML = "<div></div>";
  root = createRoot(document.body.firstElementChild as Element);
});

// Unmounting also runs the cleanup in which the list remembers its heights, so it has to happen
// while the elements are still in the document.
afterEach(() => act(() => root.unmount()));

/**
 * Meant for one call per test: the list takes its page from the props only at first, and later
 * pages have to come through the handle or the button.
 */
async function show(page: ResultPage<FeedEntry>, options?: Partial<FeedOptions>): Promise<void> {
  await act(async () => {
    root.render(
      <NewsFeedList data={page.data} total={page.total} links={page.links} {...{ options }} ref={list} />,
    );
  });
}

test("one page is asked for at a time, however often the end is reached", async () => {
  const answer = new Deferred<ResultPage<Post>>();
  const call = vi.spyOn(api, "call").mockReturnValue(answer.promise() as never);
  await show({ data: [post("1"), post("2")], total: 3, links: next });
  // The second event arrives while the first request is still open and must not start another.
  await act(async () => {
    window.dispatchEvent(new Event("scroll"));
    window.dispatchEvent(new Event("scroll"));
  });
  expect(call).toHaveBeenCalledOnce();
  expect(loadMore()).toBeNull();

  // The answer has no links, which ends the feed. Its total of 1 is ignored and the first page's 3
  // stays, so the post at index 2 is the last one and the post at index 1 is not.
  await act(async () => void answer.resolve({ data: [post("3")], total: 1 }));
  expect(titles()).toEqual(["Title 1", "Title 2", "Title 3"]);
  expect(card("2")?.classList).not.toContain("last");
  expect(card("3")?.classList).toContain("last");
  expect(list.current?.hasMore()).toBe(false);
  window.dispatchEvent(new Event("scroll"));
  expect(call).toHaveBeenCalledOnce();
});

test("a page that fails can be asked for again", async () => {
  // The failure is rethrown by the handle and caught by the list, which keeps its page and its
  // next link. The button therefore returns, and the second click gets the second answer.
  const call = vi
    .spyOn(api, "call")
    .mockReturnValueOnce(new Deferred().reject({ type: "req-abort-by-user" }).promise() as never)
    .mockReturnValueOnce(new Deferred().resolve({ data: [post("2")] }).promise() as never);
  await show({ data: [post("1")], total: 2, links: next });
  await act(async () => loadMore()?.click());
  expect(titles()).toEqual(["Title 1"]);
  await act(async () => loadMore()?.click());
  expect(titles()).toEqual(["Title 1", "Title 2"]);
  expect(call).toHaveBeenCalledTimes(2);
});

test("a refresh wins over the page that is still on its way", async () => {
  const answer = new Deferred<ResultPage<Post>>();
  vi.spyOn(api, "call").mockReturnValue(answer.promise() as never);
  await show({ data: [post("1"), post("2")], total: 3, links: next });
  await act(async () => loadMore()?.click());
  // Replaces the page that the open request started from. When post 3 arrives, the list sees that
  // its page is no longer the current one and does not append it.
  await act(async () => list.current?.refresh({ data: [post("0"), post("1")], total: 4, links: next }));
  await act(async () => void answer.resolve({ data: [post("3")], total: 3 }));
  expect(titles()).toEqual(["Title 0", "Title 1"]);
  // The link comes from the refresh, not from the late answer, which has none.
  expect(list.current?.hasMore()).toBe(true);
});

// The repeat is dropped by id when the list is drawn, and the first occurrence keeps its place.
test("a post that two pages hold, as a new one has moved it on, shows once", async () => {
  await show({ data: [post("1"), post("2"), post("2"), post("3")], total: 4 });
  expect(titles()).toEqual(["Title 1", "Title 2", "Title 3"]);
});

test("cards show what the store knows, also those of a channel", async () => {
  await show({ data: [channel("c", post("1"))], total: 1 });
  // The card was drawn with 3 likes and is not rendered anew by the test: the 8 can reach it only
  // through the store.
  await act(async () => void store.dispatch(updatePostLikes("1", { total: 8, isLiked: true })));
  expect(card("1")?.querySelector(".likes")?.textContent).toMatch(/^8/);
  expect(card("1")?.querySelector("[role=switch]")?.getAttribute("aria-checked")).toBe("true");
});

const size = { width: 900, height: 500 };
/**
 * No crop is given, so each frame size has to find its own rendition.
 */
const image = {
  compact: { url: "c.gif", ...size },
  wide: { url: "a.gif", ...size },
  wide_first: { url: "b.gif", ...size },
};
const illustrated = (id: string, primaryMedia: "small" | "big") =>
  post(id, { layout: { primaryMedia }, contents: { en_US: { title: id, image } } });

// Without a layout each post follows its own, small and then big. With big-first the position
// decides instead, which turns the two around, and the other values apply to both posts alike.
test.each([
  [undefined, ["small", "large"]],
  ["big-first", ["large", "small"]],
  ["big", ["large", "large"]],
  ["small", ["small", "small"]],
  ["minimal", ["minimal", "minimal"]],
  ["hidden", []],
] as const)("with the layout %s the pictures are %j", async (primaryMediaLayout, expected) => {
  // An installation that is no news channel takes no place: three entries give two articles.
  const other = { id: "x", entityType: "installation", pluginID: "chat" } as Channel;
  await show({ data: [illustrated("1", "small"), illustrated("2", "big"), other] }, { primaryMediaLayout });
  // The second class of a frame is its layout.
  const frames = Array.from(document.querySelectorAll(".media-frame"), ({ classList }) => classList[1]);
  expect(frames).toEqual(expected);
  expect(document.querySelectorAll("article")).toHaveLength(2);
});
