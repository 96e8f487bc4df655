/*
 * Runs the sidebar against a small fixed menu, with navigation, session, cache and the channel
 * request replaced by stubs. Before each test a new sidebar is drawn whose channel request is
 * still open; the test then settles `answer` itself and lets the pending callbacks run. Page
 * changes arrive as `onNavigate` events and menu changes as events of `authMgr`, and the results
 * are read from the document. Time is faked, so delays pass only when a test advances them.
 */
import "../../ui-kit/html/testDocument";
import { EventEmitter } from "eventemitter3";
import { beforeEach, expect, type MockInstance, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { Channel, MenuNode, ResultPage } from "../../core/api/records";
import { Deferred } from "../../core/deferred";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { cacheMgr } from "../../core/state/cacheMgr";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import { yq } from "../../core/yq";
import { ClientSidebar } from "./ClientSidebar";

const newsPage = (id: string, sidebarChannelList?: MenuNode["sidebarChannelList"]): MenuNode => ({
  id,
  nodeType: "folder",
  restrictedPluginID: "news",
  sidebarChannelList,
});
const plugin = (id: string, installationID: string): MenuNode => ({
  id,
  nodeType: "installation",
  pluginID: "quiz",
  installationID,
});
/**
 * Without an `articles` field the number of posts is unknown, and such a channel is listed.
 */
const channel = (id: string, fields: Partial<Channel> = {}) =>
  ({ id, entityType: "installation", pluginID: "news", contentType: "articles", ...fields }) as Channel;
/**
 * Only "7" gets a channel list: "6" is a news page that refuses one, and the other two are no news
 * pages.
 */
const menu = [
  newsPage("7", "active"),
  newsPage("6", "never"),
  plugin("q", "i1"),
  { id: "f", nodeType: "folder" },
];

let navigation: NavigationManager & EventEmitter;
let request: MockInstance;
/**
 * Stays open until a test resolves or rejects it, which allows a look at the sidebar while it is
 * loading.
 */
let answer: Deferred<ResultPage<Channel>>;

function navigate(page: Partial<Page>, targetURL?: string): void {
  // The given page is spread last, so a test can replace the plain widget with one of its own,
  // such as an overlay.
  navigation.emit("onNavigate", { page: { widget: document.createElement("div"), ...page }, targetURL });
}

/**
 * Advancing by zero moves no delay forward but lets settled promises run their callbacks.
 */
const settled = () => vi.advanceTimersByTimeAsync(0);

const marked = (className: string) =>
  [...document.querySelectorAll(`#sidebar .${className}`)].map((entry) => entry.getAttribute("data-page-id"));

beforeEach(async () => {
  vi.useFakeTimers();
  yq._test = true;
  yq.mobile = false;
  document.body.innerHTML = `<div id="wrapper"></div>`;
  const manager = Object.assign(new EventEmitter(), { getCurrentURL: () => "", getAllOverlays: () => [] });
  navigation = manager as unknown as typeof navigation;
  provideNavigationMgr(navigation);
  vi.spyOn(UnreadMgr, "discoveredUnreadMarker").mockReturnValue();
  vi.spyOn(authMgr, "hasUser").mockReturnValue(true);
  vi.spyOn(authMgr, "getMenu").mockReturnValue(menu as MenuNode[]);
  // With nothing cached, a list starts empty and depends on the request alone.
  vi.spyOn(cacheMgr, "getChannelList").mockReturnValue(undefined);
  answer = new Deferred<ResultPage<Channel>>();
  request = vi.spyOn(api, "getMenuItemNewsfeed").mockReturnValue(answer as never);
  await new ClientSidebar().init(false);
});

// The last two columns are the entries marked as selected and those marked as holding the selected
// channel. For channel "9" the mark goes to "item-9", and its news page "7" gets the second one.
test.each<[string, Partial<Page>, string | undefined, string[], string[]]>([
  ["a news page", { id: "feed", menuItemID: "7" }, undefined, ["news-7"], []],
  ["a channel", { id: "archive", channelID: "9" }, undefined, ["item-9"], ["news-7"]],
  ["a post", { id: "news", post: { channelID: "9" } }, undefined, ["item-9"], ["news-7"]],
  ["a plugin's page", { id: "plugin", menuItemID: "q" }, undefined, ["item-q"], []],
  [
    "a plugin's page known by its installation",
    { id: "plugin", installationID: "i1" },
    undefined,
    ["item-q"],
    [],
  ],
  ["a folder", { id: "menuPage", menuItemID: "f" }, undefined, ["menu-f"], []],
  ["a page known by its address", { id: "page" }, "/content/news/6", ["news-6"], []],
  ["a page that is not in the menu", { id: "settings" }, "/settings", [], []],
])("%s has its entry marked", async (_name, page, url, selected, channelSelected) => {
  // The channel has to be drawn first, or there would be no "item-9" to mark.
  answer.resolve({ data: [channel("9")], total: 1 });
  await settled();
  // Marks another entry beforehand, so that each case also shows the former mark being taken away.
  // The last case, which expects no mark, relies on this.
  navigate({ id: "feed", menuItemID: "6" });
  navigate(page, url);
  expect(marked("selected")).toEqual(selected);
  expect(marked("channel-selected")).toEqual(channelSelected);
});

test("an overlay leaves the marked entry as it is", () => {
  navigate({ id: "feed", menuItemID: "7" });
  const widget = document.createElement("div");
  widget.className = "overlay";
  navigate({ id: "menuPage", menuItemID: "f", widget });
  expect(marked("selected")).toEqual(["news-7"]);
});

test("channels without posts are not listed, and only news pages that want it have a list", async () => {
  expect(request).toHaveBeenCalledTimes(1);
  const none = { data: [], total: 0 };
  // Channel "8" has a total of 0 posts and is dropped; "9" states no total and stays.
  answer.resolve({ data: [channel("8", { articles: none }), channel("9")], total: 2 });
  await settled();
  const listed = [...document.querySelectorAll(".channel-list a")];
  expect(listed.map((entry) => entry.getAttribute("data-page-id"))).toEqual(["item-9"]);
});

// Both outcomes leave the list without children, and an empty list is taken out of the document.
test.each([
  ["without channels", () => answer.resolve({ data: [], total: 0 })],
  ["whose channels cannot be loaded", () => answer.reject({ type: "unknown-error" })],
])("a news page %s has no list", async (_name, settle) => {
  settle();
  await settled();
  expect(document.querySelector(".channel-list, .spinner")).toBeNull();
});

test("known channels are there at once, and stay when they cannot be loaded anew", async () => {
  vi.spyOn(cacheMgr, "getChannelList").mockReturnValue([channel("9")]);
  // The list from the setup was made without known channels. This event has the menu drawn again,
  // now with channel "9" in the cache.
  authMgr.emit("menuChanged", []);
  await settled();
  expect(document.querySelectorAll(".channel-list a")).toHaveLength(1);
  expect(document.querySelector(".spinner")).toBeNull();
  // A failure removes only an empty list, so the entry drawn from the cache survives it.
  answer.reject({ type: "unknown-error" });
  await settled();
  expect(document.querySelectorAll(".channel-list a")).toHaveLength(1);
});

test("channels whose answer got lost come with a later menu, quietly", async () => {
  const renewMenu = async (settle: () => void) => {
    request.mockClear();
    // A settled promise cannot be used again, so each round needs its own answer. The failed
    // request was forgotten, which is why the next round asks anew.
    answer = new Deferred<ResultPage<Channel>>();
    request.mockReturnValue(answer as never);
    authMgr.emit("menuRefreshed", {} as MenuNode, Date.now());
    // Nothing shows yet that may go again.
    expect(document.querySelector(".channel-list, .spinner")).toBeNull();
    settle();
    await settled();
  };
  const fail = () => answer.reject({ type: "unknown-error" });
  fail();
  await settled();
  // A second failure has to register for the next menu again, because the listener of the first
  // was used up.
  await renewMenu(fail);
  await renewMenu(() => answer.resolve({ data: [channel("9")], total: 1 }));
  // The count was cleared at the start of the round, so one call means that the two failures left
  // a single listener behind.
  expect(request).toHaveBeenCalledTimes(1);
  const [list, ...others] = document.querySelectorAll(".channel-list");
  expect(others).toEqual([]);
  // The list had left the document, so its news page's entry was kept as the place to return to.
  expect(list?.previousElementSibling?.getAttribute("data-page-id")).toBe("news-7");
  request.mockClear();
  authMgr.emit("menuRefreshed", {} as MenuNode, Date.now());
  // After a success no listener is waiting any more, so a further refresh asks for nothing.
  expect(request).not.toHaveBeenCalled();
});

test("a changed menu leaves the focus on its entry", async () => {
  const focusedEntry = () => document.activeElement?.getAttribute("data-page-id");
  document.querySelector<HTMLElement>("[data-page-id=menu-f]")?.focus();
  const former = document.activeElement;
  authMgr.emit("menuChanged", []);
  await settled();
  // Proves that the entry was really replaced. Otherwise the focus would have stayed without any
  // help, and the next check would say nothing.
  expect(former?.isConnected).toBe(false);
  expect(focusedEntry()).toBe("menu-f");
});

test("an entry is marked read when its page has been looked at, unless that is a feed", () => {
  const markRead = vi.spyOn(UnreadMgr, "markRead").mockReturnValue(true);
  const unreadMarker = { ref: "r7", number: 2, present: true };
  // The stub returns this node for whatever id is asked, so the plugin's page "q" carries the
  // marker "r7" as well.
  vi.spyOn(authMgr, "getMenuItem").mockReturnValue({ ...newsPage("7"), unreadMarker });
  navigate({ id: "feed", menuItemID: "7" });
  // Longer than the delay that the second page needs below, so it is the feed itself that prevents
  // the marking and not a lack of time.
  vi.advanceTimersByTime(3100);
  expect(markRead).not.toHaveBeenCalled();
  navigate({ id: "plugin", menuItemID: "q" });
  // Together with the next 200 ms this places the delay between 2900 and 3100 ms after the page
  // was opened.
  vi.advanceTimersByTime(2900);
  expect(markRead).not.toHaveBeenCalled();
  vi.advanceTimersByTime(200);
  expect(markRead).toHaveBeenCalledWith("r7");
});
