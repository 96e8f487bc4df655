/*
 * Follows a click on a hit through `openHit` down to the navigation manager, with only navigation
 * and tracking replaced. Each test reads two things: whether the click was taken from the browser,
 * and which path or report came out. Platform, flags and navigation are shared state, so they are
 * set anew before each test.
 */
import type { MouseEvent } from "react";
import { beforeEach, expect, type MockInstance, test, vi } from "vitest";
import type { SearchResultEntry } from "../../core/api/records";
import { FlagMgr } from "../../core/config/FlagMgr";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { yq } from "../../core/yq";
import { openHit } from "./openHit";

/**
 * Made once for the whole file, so its calls have to be cleared before each test: the tests read
 * the first call.
 */
const goTo = vi.fn();
let trackActivity: MockInstance<typeof ActivityTracker.trackActivity>;

// The flag lets installations take the word along to the page. Tests start as on a desktop, and
// those about phones switch `yq.mobile` themselves.
beforeEach(() => {
  yq._test = true;
  yq.mobile = false;
  FlagMgr.setDeployedFlags(["on_page_search"]);
  provideNavigationMgr({ goTo } as unknown as NavigationManager);
  goTo.mockClear();
  trackActivity = vi.spyOn(ActivityTracker, "trackActivity").mockReturnValue(undefined);
});

/**
 * Clicks a hit and tells whether the app took the click over: true means that the browser will not
 * follow the link. `more` changes the click, for example to one made with a key held down.
 */
function open(result: Partial<SearchResultEntry>, more: Partial<MouseEvent> = {}) {
  const link = document.createElement("a");
  link.href = result.link ?? "";
  // Without `cancelable`, `preventDefault` would have no effect and the answer would be false for
  // every hit. Dispatching the event on the link gives it a target, as a real click has.
  const nativeEvent = new Event("click", { cancelable: true });
  link.dispatchEvent(nativeEvent);
  const hit = { searchTerm: "R&D", source: "MainSearchFlyout", categoryIndex: 1, totalIndex: 4 } as const;
  openHit({ ...hit, result: { id: "7", type: "post", title: "", link: "", ...result } }, {
    nativeEvent,
    detail: 1,
    ...more,
  } as MouseEvent);
  return nativeEvent.defaultPrevented;
}

const tagged = "utm_source=in-app&utm_medium=search";

// The installation carries the word, with "R&D" escaped to "R%26D" so that the "&" does not begin
// another parameter. The app from the launchpad takes its own way and gets no tags. A type that is
// not known still opens like an ordinary hit.
test.each<[Partial<SearchResultEntry>, string]>([
  [{ link: "/content/news/article/1" }, `/content/news/article/1?${tagged}`],
  [{ type: "user", link: "/profile/1" }, `/profile/1?${tagged}`],
  [{ type: "installation", link: "/content/page/1" }, `/content/page/1?search=R%26D&${tagged}`],
  [{ type: "launchpadApp", link: "/content/page/1", enforceNewWindow: true }, "/content/page/1"],
  [{ type: "new" as "post", link: "/content/forms/1" }, `/content/forms/1?${tagged}`],
])("%j opens in the app", (result, path) => {
  expect(open(result)).toBe(true);
  expect(goTo.mock.calls[0]?.[0]).toBe(path);
});

// `openHit` leaves the click to the browser on a desktop, and on a phone if the hit asks for a
// window. Only a phone without that wish goes to "/external".
test("an address from outside opens in a window of its own, on phones in the app", () => {
  const result = { link: "https://zavik.example/plan" };
  expect(open(result)).toBe(false);
  yq.mobile = true;
  expect(open({ ...result, enforceNewWindow: 1 })).toBe(false);
  expect(goTo).not.toHaveBeenCalled();
  expect(open(result)).toBe(true);
  expect(goTo.mock.calls[0]?.[0]).toBe("/external");
});

// The report holds the length of "R&D", which is 3, in place of the word. `detail` 0 stands for a
// click by keyboard, and `sortType` is empty because the hit names none.
test("tells what was opened, and how, but not a word of what was looked for", () => {
  open({ link: "/content/news/article/1" }, { detail: 0 });
  expect(trackActivity.mock.lastCall).toEqual([
    "OPEN_SEARCH_RESULT",
    {
      type: "search",
      searchTermLength: 3,
      source: "MainSearchFlyout",
      eventType: "keyboard",
      sortType: "",
      searchResultType: "post",
      searchResultPositionInCategory: 1,
      searchResultPositionInTotal: 4,
      searchResultId: "7",
    },
  ]);
  // The first click has been reported already and would spoil the check below.
  trackActivity.mockClear();
  // With the control key the browser opens a new tab, and `openHit` returns before it opens or
  // reports anything.
  open({ link: "/content/news/article/1" }, { ctrlKey: true });
  expect(trackActivity).not.toHaveBeenCalled();
});
