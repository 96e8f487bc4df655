/*
 * Runs a real `PageStack` and `Titles` on a small document with stub pages, and checks the order
 * of the history, which pages are disposed and what the root element's attributes say. The history
 * is listed from the bottom to the top. `stack`, `titles` and `disposed` are shared by the helpers
 * and made anew before each test. Overlays move asynchronously, so a test awaits `settled()` where
 * a motion has to be over, and leaves it out where the state during the motion matters.
 */
import { EventEmitter } from "eventemitter3";
import { beforeEach, expect, test, vi } from "vitest";
import { i18n } from "../../core/i18n/i18n";
import type { CloseOptions, Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import { yq } from "../../core/yq";
import { HeaderBar } from "./HeaderBar";
import { PageStack } from "./PageStack";
import { Titles } from "./Titles";

let stack: PageStack;
let titles: Titles;
/** Ids of the pages that were disposed. */
let disposed: string[];

function page(id: string, fields: Partial<Page> = {}): Page {
  const widget = document.createElement("div");
  // The given fields come last and so win over these defaults.
  return { id, widget, show: () => undefined, dispose: () => void disposed.push(id), ...fields };
}

function overlay(id: string, motion = "slide-bottom"): Page {
  const created = page(id, { isOverlay: true });
  created.widget?.classList.add(motion);
  // `stack` is read when the overlay closes, not when it is created, so this reaches the stack of
  // the running test.
  created._onClose = (_event?: Event | null, options?: CloseOptions) => stack.hideOverlay(created, options);
  return created;
}

const ids = () => stack.history.map(({ id }) => id);
const shownType = () => document.documentElement.getAttribute("data-current-page-type");
/**
 * Tries again until no motion is left; the expectation throws as long as one is running.
 */
const settled = () => vi.waitFor(() => expect(stack.isTransitioning).toBeNull());

beforeEach(() => {
  yq._test = true;
  yq.mobile = true;
  document.body.innerHTML = '<div id="wrapper"></div>';
  const headerBar = new HeaderBar(document.body);
  stack = new PageStack(new EventEmitter(), headerBar);
  titles = new Titles(stack, headerBar);
  disposed = [];
  // No entry is the home page unless a test sets one itself.
  vi.spyOn(authMgr, "getHomeMenuItem").mockReturnValue(undefined);
});

test("the first page goes below overlays that are open already", async () => {
  await stack.show(overlay("legal"));
  await settled();
  await stack.show(page("feed"));
  expect(ids()).toEqual(["feed", "legal"]);
});

test("an overlay that is asked for while another one moves does not wait for it", async () => {
  await stack.show(overlay("profile"));
  // Without `settled()` before it, this call comes while the profile is still moving.
  await stack.show(overlay("settings"));
  expect(ids()).toEqual(["profile", "settings"]);
  expect(shownType()).toBe("settings");
  await settled();
});

test("a page change on phones closes all overlays, only the top one with motion", async () => {
  await stack.show(page("feed"));
  const [lower, upper] = [overlay("profile"), overlay("settings", "slide-right")];
  for (const opened of [lower, upper]) {
    await stack.show(opened);
    await settled();
  }
  const next = page("bookmarks");
  await stack.show(next);
  // The covered overlay and the old page are gone at once; the settings stay in the history until
  // their motion ends.
  expect(disposed).toEqual(["profile", "feed"]);
  expect(ids()).toEqual(["settings", "bookmarks"]);
  await settled();
  expect(disposed).toContain("settings");
  expect(ids()).toEqual(["bookmarks"]);
  expect(shownType()).toBe("bookmarks");
});

test("the page below an overlay takes its place in the document's attributes again", async () => {
  await stack.show(page("feed", { channelData: { id: "c1", pluginID: "news" } }));
  const profile = overlay("profile");
  await stack.show(profile);
  await settled();
  // The profile has no `channelData`, so the attribute of the feed must not linger.
  expect(document.documentElement.hasAttribute("data-plugin-id")).toBe(false);
  // Without a transition the result can be checked right away.
  stack.hideOverlay(profile, { skipTransition: true });
  expect(shownType()).toBe("feed");
  expect(document.documentElement.getAttribute("data-plugin-id")).toBe("news");
});

test("an overlay that is shown again as page stays", async () => {
  await stack.show(page("feed"));
  const settings = overlay("settings");
  await stack.show(settings);
  await settled();
  // The same object turns from overlay into page: it replaces the feed and must not be disposed
  // itself.
  await stack.showPage(settings);
  expect(ids()).toEqual(["settings"]);
  expect(disposed).toEqual(["feed"]);
  expect(settings.widget?.parentElement?.id).toBe("wrapper");
});

test("of pages with one id the top-most is found", async () => {
  const [lower, upper] = [overlay("post"), overlay("post")];
  await stack.show(lower);
  await settled();
  await stack.show(upper);
  expect(stack.isPageShown(["feed", "post"])).toBe(upper);
  expect(stack.isPageShown("feed")).toBe(false);
  await settled();
});

// " News " with "0" gives "News - App": the title is trimmed and a zero count is left out. A title
// equal to the app's name is not repeated.
test.each([
  ["News", "3", "(3) News - App"],
  ["", "3", "(3) App"],
  ["App", undefined, "App"],
  [" News ", "0", "News - App"],
])("the window of the page %o with %o unread is titled", (title, unread, expected) => {
  vi.spyOn(UnreadMgr, "getGlobalUnreadCount").mockReturnValue(unread);
  vi.spyOn(i18n, "get").mockReturnValue("App");
  expect(titles.getTitle(page("feed", { title }))).toBe(expected);
});

test.each<[string, Partial<Page>, boolean]>([
  ["the home folder's feed", { menuItemID: "home" }, true],
  ["another feed", { menuItemID: "other" }, false],
  ["a page that says so itself", { isMainPage: () => true }, true],
])("%s: home page or not", (_name, fields, expected) => {
  // Takes the place of the `undefined` set before each test, so that only the feed with
  // `menuItemID` "home" matches by its entry.
  vi.spyOn(authMgr, "getHomeMenuItem").mockReturnValue({ id: "home", nodeType: "folder" });
  expect(stack.isMainPage(page("feed", fields))).toBe(expected);
});
