/*
 * Runs the widget from its stored attributes to the DOM, with the api mocked. The helper show
 * builds each feed through describeWidget, so reading the settings, loading and rendering are
 * tested together. The tests then look at request arguments, links, class names and calls of
 * onShow and onHide. Loading is asynchronous, so they wait for a class or a call before they
 * compare.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { api } from "../../../core/api/api";
import { UnreadMgr } from "../../../core/state/UnreadMgr";
import { yq } from "../../../core/yq";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { describeWidget } from "../manager/WidgetDescriptor";
import NewsFeed from "./NewsFeed";

const post = {
  id: "a1",
  entityType: "post",
  contentType: "articles",
  contents: { en_US: { title: "News" } },
};
/**
 * With this link the list offers more posts. A limited feed has to drop it, which the tests see by
 * the missing load-more element.
 */
const links = { next: { href: "https://server.example/api/more" } };
const unreadMarker = { ref: "r1" };

let getPosts: ReturnType<typeof vi.spyOn>;
let getArticles: ReturnType<typeof vi.spyOn>;
let markSeen: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  yq._test = true;
  markSeen = vi.spyOn(UnreadMgr, "handleUnread").mockReturnValue();
  vi.spyOn(api, "getMenuItem").mockResolvedValue({ id: "p1", unreadMarker } as never);
  vi.spyOn(api, "getInstallation").mockResolvedValue({ id: "c1", unreadMarker } as never);
  getPosts = vi.spyOn(api, "getMenuItemNewsfeed").mockResolvedValue({ data: [post], links } as never);
  getArticles = vi.spyOn(api, "getChannelArticles").mockResolvedValue({ data: [post], links } as never);
});
afterEach(() => document.body.replaceChildren());

/**
 * Values go into the attributes as they are, so the parser decodes entities once before the widget
 * reads them, and a double quote within a value would end it early.
 */
function show(settings: Record<string, string>) {
  const attributes = Object.entries(settings).map(([name, value]) => `data-widget-conf-${name}="${value}"`);
  const stored = parseInert(`<div ${attributes.join(" ")}></div>`).firstElementChild as HTMLElement;
  const { config } = describeWidget(stored, false);
  const [onShow, onHide] = [vi.fn(), vi.fn()];
  const widget = new NewsFeed(Object.assign(config, { onShow, onHide }));
  const element = widget.getWidget();
  document.body.append(element);
  return { widget, element, config, onShow, onHide };
}

/**
 * The class goes after success, after failure and when there is no source, so this works for all
 * three.
 */
const settled = (element: Element) => vi.waitFor(() => expect(element.classList).not.toContain("loading"));

// In the first row the news page wins over the channel and its id loses the slash. Limits of 0 and
// abc both become 5. The second row skips two posts, so the newest are not on the page and the
// marker must stay unread.
test.each([
  [{ "newspage-id": "p/1", "channel-id": "c1", limit: "0" }, "posts", { limit: 5, offset: 0 }, true],
  [{ "newspage-id": "p1", limit: "abc", offset: "2" }, "posts", { limit: 5, offset: 2 }, false],
  [{ "newspage-id": "p1", limit: "3", "feed-type": "dashboard" }, "dashboard", { postLimit: 3 }, false],
])("%j", async (settings, feedType, query, isSeen) => {
  const { element } = show(settings);
  await settled(element);
  expect(getPosts).toHaveBeenCalledExactlyOnceWith("p1", feedType, query);
  if (isSeen) expect(markSeen).toHaveBeenCalledWith(unreadMarker);
  else expect(markSeen).not.toHaveBeenCalledWith(unreadMarker);
});

// The stored label loses its tags but keeps its ampersand encoded, both for the older attribute
// names used here and in the markup that comes out.
test("a limited feed ends with its link, an endless one goes on", async () => {
  const source = { "channel-id": "c1", "show-read-more": "true", "read-more-string": "<i>R&amp;D</i>" };
  const limited = show({ ...source, "title-all-link": "true" });
  await settled(limited.element);
  expect(limited.element.querySelector("[data-testid=feed-load-more]")).toBeNull();
  expect(limited.element.querySelector("a.read-more")?.outerHTML).toMatch(
    /href="\/content\/news\/channel\/c1\/posts\/0">R&amp;D</,
  );
  expect(limited.config.titleLink).toBe("/content/news/channel/c1/posts/0");
  const endless = show({ ...source, "endless-scrolling": "true" });
  await settled(endless.element);
  expect(endless.element.querySelector("[data-testid=feed-load-more]")).not.toBeNull();
  expect(endless.element.querySelector("a.read-more.internal-link")).toBeNull();
});

test("the link of an older feed can be taken away", () => {
  const { widget } = show({ "channel-id": "c1", "show-read-more": "true", "read-more-string": "More" });
  const stored = widget["readValues"](widget.config);
  // The attributes still hold the older show-read-more. Unless readForm drops it, a link that was
  // unticked would be written again.
  const values = { ...stored, attributes: widget.config.attributes };
  const confirm = (showAllPosts: boolean) =>
    widget.getCode({
      ...values,
      ...widget["readForm"]({ showAllPosts, showAllPostsLabel: "More" } as never, values, {}),
    });
  expect(confirm(true)).toContain(`show-all-link="More"`);
  expect(confirm(false)).not.toContain("show-read-more");
});

// The id has no usable character, so it counts as no source, and the error text appears without
// its tags.
test("without a source nothing is asked for", () => {
  const { element } = show({
    "newspage-id": "../",
    "title-all-link": "true",
    "error-string": "Nothing <b>here</b>",
  });
  expect(element.textContent).toBe("Nothing here");
  expect(api.getMenuItem).not.toHaveBeenCalled();
  expect(api.getInstallation).not.toHaveBeenCalled();
});

test("a feed appears with its first post, comes back after a failure, and keeps its posts in the next", async () => {
  getArticles.mockRejectedValueOnce(new Error("offline")).mockResolvedValueOnce({ data: [] });
  const { widget, element, onShow, onHide } = show({ "channel-id": "c1", "hide-if-empty": "true" });
  await settled(element);
  expect(element.querySelector(".blank-slate")).not.toBeNull();
  widget.refresh();
  // This call finds the one before still loading and returns. The first load and two refreshes
  // thus make two requests, one that fails and one without posts, and each of them hides the
  // widget.
  widget.refresh();
  await vi.waitFor(() => expect(onHide).toHaveBeenCalledTimes(2));
  expect(getArticles).toHaveBeenCalledTimes(2);
  expect(onShow).not.toHaveBeenCalled();
  widget.refresh();
  await vi.waitFor(() => expect(element.querySelectorAll("article")).toHaveLength(1));
  expect(onShow).toHaveBeenCalledOnce();

  // Now a list is there, so the fourth request may fail without taking the article away.
  getArticles.mockRejectedValueOnce(new Error("offline"));
  widget.refresh();
  await vi.waitFor(() => expect(element.classList).not.toContain("refresh"));
  expect(getArticles).toHaveBeenCalledTimes(4);
  expect(element.querySelectorAll("article")).toHaveLength(1);
});

// The memory of empty feeds lasts as long as the module, so this test uses a channel of its own.
// The second widget gets the class at once, before its request has ended.
test("no room is kept for a feed that was empty before", async () => {
  getArticles.mockResolvedValueOnce({ data: [] });
  const settings = { "channel-id": "c2", "hide-if-empty": "true" };
  const { element } = show(settings);
  expect(element.classList).not.toContain("was-empty");
  await settled(element);
  expect(show(settings).element.classList).toContain("was-empty");
});
