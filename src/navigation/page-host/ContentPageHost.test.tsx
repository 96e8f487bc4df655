/*
 * Checks two decisions that a content page host takes before it is shown: whether it opens as an
 * overlay, and whether its opening is cancelled. The setup hook puts the app on a phone and
 * provides a fake navigation manager and menu. The fakes read three variables when they are
 * called, so a test can change the situation between two expectations.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { BranchRecord } from "../../core/api/records";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { NavigationCancelError, type NavigationData } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { ContentPageHost } from "./ContentPageHost";

/**
 * Repeats one digit 24 times, the length that the object id pattern demands.
 */
const id = (digit: number) => String(digit).repeat(24);
const newsPage = `/content/news/${id(1)}`;
let isSearching: boolean;
let top: object | null;
let isClosing: boolean;

beforeEach(() => {
  yq.mobile = true;
  isSearching = false;
  top = null;
  isClosing = false;
  const navigation = {
    hasSearchOverlay: () => isSearching,
    getPage: () => top,
    isClosing: () => isClosing,
  };
  provideNavigationMgr(navigation as unknown as NavigationManager);
  vi.spyOn(authMgr, "getBranch").mockReturnValue({ id: "tenant" } as BranchRecord);
  // Entry 1 hangs directly under the branch and any other entry under entry 1, so ids 1 and 2
  // stand for the top level and a folder's content.
  vi.spyOn(authMgr, "getMenuItem").mockImplementation((menuItemID) => ({
    id: menuItemID,
    nodeType: "folder",
    parentID: menuItemID === id(1) ? "tenant" : id(1),
  }));
});

/**
 * The overlay flag is only settled at the end of `beforeShow`, hence the await; a cancelled
 * opening rejects here too.
 */
async function isOverlay(url: string, data: NavigationData = {}): Promise<boolean> {
  const host = new ContentPageHost(url, data);
  await host.beforeShow({ url });
  return host.isOverlay;
}

// The channel rows carry no menu entry, so their address alone decides.
test.each([
  ["a news page at the top of the menu", newsPage, { menuItemID: id(1) }, false],
  ["one inside a folder", `/content/news/${id(2)}`, { menuItemID: id(2) }, true],
  ["a page that has to", "/about/app", { forceOverlay: true }, true],
  ["a channel from a feed", `/content/news/archive/${id(3)}/posts/0`, {}, true],
  ["a channel from the menu", `/content/news/channel/${id(3)}/posts/0/page`, {}, false],
])("on phones %s opens above the others: %s", async (_name, url, data, expected) => {
  expect(await isOverlay(url, data)).toBe(expected);
});

test("everything opens above an open search on phones, nothing above anything in wide windows", async () => {
  isSearching = true;
  // The same page gave false in the table above; only the search differs.
  expect(await isOverlay(newsPage, { menuItemID: id(1) })).toBe(true);
  yq.mobile = false;
  expect(await isOverlay(newsPage, { forceOverlay: true })).toBe(false);
});

test("phones do not open the page on top a second time, unless it is on its way out", async () => {
  top = { url: ["/content", newsPage] };
  await expect(isOverlay(newsPage)).rejects.toThrow(NavigationCancelError);
  isClosing = true;
  await expect(isOverlay(newsPage)).resolves.toBe(false);
  yq.mobile = false;
  await expect(isOverlay(newsPage)).resolves.toBe(false);
});
