/*
 * Drives a navigation manager through the window's own history and checks the address, the current
 * page and the order in which pages were shown and disposed. `start` sets an address, creates the
 * manager and gives it a route function that answers paths with recorded pages; `goTo` and `back`
 * then act and wait. The records and the session are set anew before each test, whereas the
 * window's history goes on from one test to the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { SessionInfo } from "../core/api/records";
import { testServer } from "../core/api/testServer";
import { provideNavigationMgr } from "../core/page/navigationMgr";
import { NavigationCancelError, type NavigationData, type Page } from "../core/page/Page";
import { authMgr } from "../core/session/authMgr";
import { yq } from "../core/yq";
// What the app loads later is there at once: on a busy machine, nobody can tell how long that takes.
import "../ui-kit/dialog/Dialog";
import "./external/ExternalPage";
import { browserHistory } from "./history/browserHistory";
import { createNavigationMgr, type NavigationMgr } from "./NavigationMgr";

/**
 * Pages read this when they are shown, not when they are made, so a test can prepare a page before
 * `start` has created the manager.
 */
let manager: NavigationMgr;
let pages: Record<string, Page>;
let shown: string[];
let disposed: string[];

/**
 * The browser takes steps in its history asynchronously, so nothing can be checked right after
 * one.
 */
const pause = (time = 60) => new Promise((resolve) => setTimeout(resolve, time));

/** Every path has a page of its own, which stays the same object. */
function pageOf(path: string): Page {
  // Keeping the object lets a test change a page before or after its visit and find the same one
  // in `manager.history`.
  return (pages[path] ??= {
    id: path,
    title: path,
    widget: document.createElement("div"),
    show(data?: NavigationData) {
      shown.push(path + (data?.search ?? ""));
      return manager.show(this);
    },
    dispose: () => void disposed.push(path),
  });
}

/**
 * Replaces the current step instead of adding one, so the first page has no step of its own test
 * below it.
 */
async function start(path = "/home"): Promise<void> {
  browserHistory.replaceState({}, path);
  manager = createNavigationMgr();
  provideNavigationMgr(manager);
  await manager.init(async (target, load, data) => {
    // "bookmarks/alert-dialog" leads to the page "bookmarks", as dialogs are no pages.
    const pagePath = target.replace(/\/\w+-dialog/g, "");
    // "recommend" is the one path here whose page names a different address, for the tests of
    // corrected addresses.
    return load(pageOf(pagePath), data, pagePath === "recommend" ? "/about/recommend" : `/${pagePath}`);
  }, vi.fn());
  await pause();
}

async function goTo(url: string, data?: NavigationData): Promise<void> {
  manager.goTo(url, data);
  await pause();
}

async function back(): Promise<void> {
  window.history.back();
  await pause();
}

const click = (selector: string) => document.querySelector<HTMLElement>(selector)?.click();
const address = () => window.location.pathname + window.location.search;

beforeEach(() => {
  yq._test = true;
  yq.mobile = false;
  // A path left from the former test could equal the first one of the next. `_onStateChange` would
  // then take the page for present and load nothing.
  yq.currentURL = undefined;
  yq._dialogs = {};
  document.body.innerHTML = '<div id="wrapper"></div>';
  // Managers of former tests listen to the same `browserHistory` and would navigate along with the
  // new one.
  browserHistory.removeAllListeners();
  pages = {};
  shown = [];
  disposed = [];
  authMgr._applySessionInfo({ sessionID: "s", user: { id: "u1", profile: {} } } as unknown as SessionInfo);
  vi.spyOn(authMgr, "getMenuAsync").mockResolvedValue([]);
});

afterEach(async () => {
  // Steps of the history that are still under way would reach the next test.
  await pause();
});

test("a page is reached once, by its path; its query comes back with it", async () => {
  await start();
  await goTo("/search/canteen?type=news");
  // The query is kept in the data of the step, not in its address, and the page gets it from there
  // again on the way back.
  expect(address()).toBe("/search/canteen");
  await goTo("/bookmarks");
  await back();
  expect(shown).toEqual(["home", "search/canteen?type=news", "bookmarks", "search/canteen?type=news"]);
  expect(manager.history.map(({ id }) => id)).toEqual(["search/canteen"]);
  // A page is disposed each time it is left, even though the object is shown again later; on
  // desktops only the current one remains in `history`.
  expect(disposed).toEqual(["home", "search/canteen", "bookmarks"]);
});

// `#correctAddress` notes the new path on the arrival before it replaces the address. The change
// of state that follows finds its page on screen and loads nothing.
test("the address becomes the page's own without a second load", async () => {
  await start();
  await goTo("/recommend");
  expect(address()).toBe("/about/recommend");
  expect(shown).toEqual(["home", "recommend"]);
  await back();
  expect(address()).toBe("/home");
});

// The second visit does get a step at first, because "/recommend" is not the corrected address. On
// arrival, `#correctAddress` sees the same page one step below and returns there.
test("another name of the page that is open leaves no step in the history", async () => {
  await start();
  await goTo("/recommend");
  await goTo("/recommend");
  await back();
  expect(address()).toBe("/home");
});

test.each<[string, keyof Page, () => void]>([
  ["a newer navigation", "beforeShow", () => manager.goTo("/other")],
  ["a newer navigation", "show", () => manager.goTo("/other")],
  ["a step back", "show", () => window.history.back()],
])("after %s, a page that was slow to %s stays away", async (_change, step, change) => {
  await start();
  const slow = pageOf("slow");
  const original = slow[step] as (() => unknown) | undefined;
  // `beforeShow` doesn't exist on these pages, so there the step is the delay alone. After 150 ms
  // the original runs, by which time the change, made after about 60 ms, has ended the journey.
  Object.assign(slow, { [step]: () => pause(150).then(() => original?.call(slow)) });
  await goTo("/slow");
  change();
  await pause(200);
  expect(disposed).toContain("slow");
  expect(manager.history).not.toContain(slow);
  expect(manager.getCurrentURL()).toBe(manager.page?.id);
  expect(address()).toBe(`/${manager.page?.id}`);
});

// A 404 sends the user to the own profile, "u1" from the session above. An error says nothing
// about the page, so it stays.
test.each([
  ["is left when the server has withdrawn it", { status: 404 }, "profile/u1"],
  ["stays when the server cannot be asked", new Error("offline"), "page"],
])("after a change of the menu, a page %s", async (_case, answer, expected) => {
  await start();
  Object.assign(pageOf("page"), { menuItemID: "m1", menuItemData: { id: "m1", level: 2 } });
  await goTo("/page");
  testServer([answer]);
  await manager._checkPageVisibility();
  await pause();
  expect(manager.page?.id).toBe(expected);
});

test("scripts of the tenant can hold a navigation back", async () => {
  await start();
  const ask = vi.fn(() => false);
  manager.beforeNavigation = ask;
  await goTo("/bookmarks");
  // The script is asked with the full address and the data as passed, before the path and query
  // are split. Only a strict `false` holds the navigation back.
  expect(ask).toHaveBeenCalledWith(`${window.location.origin}/bookmarks`, {});
  expect(shown).toEqual(["home"]);
});

// If home is step 0, "/old" takes step 1 but never arrives. The step for "/new" is counted from
// the last arrival, so it is 1 again and replaces the other.
test("an address that sends on to another one leaves no step in the history", async () => {
  await start();
  pageOf("old").show = () => {
    throw new Error("not to be shown");
  };
  pageOf("old").beforeShow = () => {
    manager.goTo("/new");
    throw new NavigationCancelError();
  };
  await goTo("/old");
  expect(address()).toBe("/new");
  await back();
  expect(shown).toEqual(["home", "new", "home"]);
});

// The path is in `preventStateChangeURLs`, so `goTo` navigates directly and leaves the address
// alone.
test("the group settings leave no step in the history", async () => {
  await start();
  await goTo("/settings/groups");
  expect(shown).toEqual(["home", "settings/groups"]);
  expect(address()).toBe("/home");
});

test("whoever has no groups to choose stays on the home page", async () => {
  await start("/other");
  await goTo("/home");
  // The link goes to the address that is still shown, so `#enterLayer` calls the journey off and
  // sets the current URL from "settings/groups" back to "home".
  manager.applyNavigationRules = async () => {
    manager.goTo("/home");
    return true;
  };
  await goTo("/settings/groups");
  expect(manager.getCurrentURL()).toBe("home");
  expect(manager.isUnderWay).toBe(false);
});

test("a page that cancels leaves everything as it is", async () => {
  await start();
  const page = pageOf("bookmarks");
  page.beforeShow = () => Promise.reject(new NavigationCancelError());
  const onNavigate = vi.fn();
  manager.on("onNavigate", onNavigate);
  await goTo("/bookmarks");
  // The cancelled page was never put on the stack, so `#load` has to dispose of it itself. Home is
  // not touched.
  expect(disposed).toEqual(["bookmarks"]);
  expect(manager.page?.id).toBe("home");
  expect(address()).toBe("/home");
  expect(onNavigate).not.toHaveBeenCalled();
});

test.each([
  ["a link", () => manager.goTo("/other")],
  ["back", () => window.history.back()],
])(
  "after %s to a page that cannot be loaded, the address is that of the page that stays",
  async (_way, leave) => {
    await start("/other");
    await goTo("/home");
    const route = manager.applyNavigationRules;
    // False stands for a page that could not be loaded; `#follow` answers it with a return to the
    // step of the last arrival, forwards or backwards.
    manager.applyNavigationRules = () => Promise.resolve(false);
    leave();
    await pause(200);
    expect(address()).toBe("/home");
    expect(manager.getCurrentURL()).toBe("home");
    manager.applyNavigationRules = route;
    // This works only because the address was put back: if it still named "/other", the same link
    // would count as one to the present address.
    leave();
    await pause();
    expect(shown).toEqual(["other", "home", "other"]);
  },
);

test("outside sites have a page of their own, whose address nobody can set from outside", async () => {
  vi.stubGlobal("reportError", console.error);
  await start();
  manager.goTo("/external", { url: "https://example.com/a" });
  // The page's code is imported on demand, so the wait is for the page and not for a fixed time.
  await vi.waitFor(() => expect(manager.page).toMatchObject({ id: "external", title: "example.com" }));
  // `_navigate` turns to the external page before it sets the current URL, so the former one
  // stays.
  expect(manager.getCurrentURL()).toBe("home");
  await back();
  // Here the site stands in the query instead of the data, and no external page opens.
  await goTo("/external?url=https://evil.example");
  expect(manager.page?.id).not.toBe("external");
});

test("back closes the dialog on top, and only that", async () => {
  await start();
  await goTo("/bookmarks");
  const { Dialog } = await import("../ui-kit/dialog/Dialog");
  const onCancel = vi.fn();
  new Dialog({ type: "alert" });
  new Dialog({ type: "confirm" }, undefined, onCancel);
  await pause();
  expect(address()).toBe("/bookmarks/alert-dialog/confirm-dialog");
  await back();
  // One step back leaves one dialog segment against two open dialogs, so `#matchLayersToAddress`
  // lets the top one leave.
  expect(onCancel).toHaveBeenCalledOnce();
  expect(Object.keys(yq._dialogs)).toHaveLength(1);
  await back();
  expect(Object.keys(yq._dialogs)).toHaveLength(0);
  expect(address()).toBe("/bookmarks");

  // Forward leads to the address of a dialog that is gone. With a segment but no open dialog, the
  // manager steps back again, and the page is not loaded anew.
  window.history.forward();
  await pause();
  expect(address()).toBe("/bookmarks");
  expect(shown).toEqual(["home", "bookmarks"]);
});

test("dialogs that are open before the first page have a step each", async () => {
  browserHistory.replaceState({}, "/home");
  manager = createNavigationMgr();
  provideNavigationMgr(manager);
  // This starts the history without a route function. `_onStateChange` returns early as long as
  // there is none, so the dialogs' addresses aren't taken for a first page.
  await manager.initialize();
  const { Dialog } = await import("../ui-kit/dialog/Dialog");
  new Dialog({ type: "alert" });
  const document = new Dialog({ type: "alert" });
  // Hidden right after it was opened, the second dialog must take its own step away and leave that
  // of the first.
  document.hide();
  await pause();
  expect(address()).toBe("/home/alert-dialog");
  expect(Object.keys(yq._dialogs)).toHaveLength(1);
});

// The new step is counted from that of home, not from the dialog's. It therefore lies directly
// above home, whether or not the dialog's step has gone by then.
test("a link in a dialog leads to a page from which one step back leads to the page below", async () => {
  await start();
  const { Dialog } = await import("../ui-kit/dialog/Dialog");
  new Dialog({ type: "select", items: [{ id: "a", text: "A", onclick: () => manager.goTo("/profile/7") }] });
  await pause();
  click(".ma-list-item");
  await pause();
  expect(address()).toBe("/profile/7");
  await back();
  expect(address()).toBe("/home");
  expect(shown).toEqual(["home", "profile/7", "home"]);
});

// Closing takes a step back, which the browser does later. `goTo` waits for that through
// `whenSettled`; otherwise the late step could undo the new one.
test("a navigation that follows the closing of a dialog arrives", async () => {
  await start();
  const { Dialog } = await import("../ui-kit/dialog/Dialog");
  const dialog = new Dialog({ type: "confirm" });
  await pause();
  dialog.hide();
  await goTo("/bookmarks");
  expect(address()).toBe("/bookmarks");
  expect(shown).toEqual(["home", "bookmarks"]);
});

// The address has already changed when `#load` asks `hasChanged`. So the manager first returns to
// the form's step and asks then, which is why refusing leaves the address, page and current URL as
// they were.
test.each([
  ["a link", () => manager.goTo("/other")],
  ["back", () => window.history.back()],
])("unsaved changes are kept on request when %s would leave the page", async (_way, leave) => {
  await start("/other");
  await goTo("/form?draft=1");
  pageOf("form").hasChanged = () => true;
  leave();
  await pause(200);
  click(".dialog .cancel-button");
  await pause(200);
  expect(address()).toBe("/form");
  expect(shown).toEqual(["other", "form?draft=1"]);
  expect(manager.getCurrentURL()).toBe("form");
  expect(disposed).toEqual(["other"]);

  leave();
  await pause(200);
  click(".dialog .ok-button");
  await pause(200);
  expect(address()).toBe("/other");
  // After consent, "back" returns to the noted step and the link is followed once more.
  // `#leavesUnasked` lets that one load pass without a second question.
  expect(shown).toEqual(["other", "form?draft=1", "other"]);
});

test("saved pages are left without a question", async () => {
  await start();
  pageOf("home").hasChanged = () => true;
  // The flag travels with the data of this navigation, so it covers this one and no later one.
  await goTo("/bookmarks", { ignoreHasChanged: true });
  expect(manager.page?.id).toBe("bookmarks");
});

test("the session of the start address goes out of the address and the data", async () => {
  await start("/home?sessionID=secret&a=b");
  const onUpdate = vi.fn();
  manager.on("onUpdateQueryString", onUpdate);
  // A parameter that isn't there ends the call before any event or change of the address.
  manager.removeURLSearchParameter("absent");
  expect(onUpdate).not.toHaveBeenCalled();
  manager.removeURLSearchParameter("sessionID");
  expect(onUpdate).toHaveBeenCalledExactlyOnceWith("?a=b");
  expect(address()).toBe("/home?a=b");
  // The step's data holds the query as well. Cleaning the address alone would bring the session
  // back with the next visit to this step.
  expect(JSON.stringify(window.history.state)).not.toContain("secret");
  await pause();
  expect(shown).toHaveLength(1);
});

test("phones navigate without the browser's history", async () => {
  yq.mobile = true;
  await start("/bookmarks?a=b");
  expect(shown).toEqual(["bookmarks?a=b"]);
  // Without the history, the address shows the root of the area, and the page is known to
  // `getCurrentURL` alone.
  expect(address()).toBe("/");
  pageOf("profile/7").isOverlay = true;
  await goTo("/profile/7");
  expect(address()).toBe("/");
  expect(manager.getCurrentURL()).toBe("profile/7");
  // Closing the overlay emits `onOverlayClosed`, upon which the navigator takes up the stored
  // arrival of the page below.
  manager.hideTopMostOverlay();
  expect(manager.getCurrentURL()).toBe("bookmarks");
});

test("on phones, an overlay that the app was opened with stays the current page when home comes below it", async () => {
  yq.mobile = true;
  pageOf("profile/7").isOverlay = true;
  await start("/profile/7");
  await goTo("/home");
  expect(manager.page?.id).toBe("home");
  // Home arrives last but lies below. `#arrive` sees another page on top of the stack and makes
  // that one's arrival the current one again.
  expect(manager.getCurrentURL()).toBe("profile/7");
  manager.hideTopMostOverlay();
  expect(manager.getCurrentURL()).toBe("home");
});
