/*
 * Checks how in-app addresses are extended, split and queried, and how open dialogs are found,
 * both as segments of the address and as objects in `yq._dialogs`. The two sources are independent
 * of each other, so a test sets up just the one it reads.
 */
import { afterEach, expect, test } from "vitest";
import { yq } from "../../core/yq";
import { browserHistory } from "../history/browserHistory";
import { getDialogSegmentCount, getTopDialog } from "./DialogHistoryUtil";
import { appendPathSegment, getPagePath, getQueryParam, parseUrl, splitNavigationUrl } from "./UrlPathUtil";

afterEach(() => {
  yq._dialogs = {};
});

// The host of a full address is dropped, slashes around the segment are trimmed, and query and
// fragment stay behind the new path.
test.each([
  ["/content/news/post/1/", "/photo-view/", "/content/news/post/1/photo-view"],
  ["/content/news/post/1?a=b#c", "likes", "/content/news/post/1/likes?a=b#c"],
  ["/bookmarks", "", "/bookmarks"],
  ["https://app.example/profile/7", "overlay", "/profile/7/overlay"],
])("appends to %s the segment %s", (url, segment, result) => {
  expect(appendPathSegment(url, segment)).toBe(result);
});

// The number counts dialogs only: photo-view leaves the path but adds nothing. Names that merely
// contain a dialog's name stay.
test.each([
  ["/bookmarks/confirm-dialog/alert-dialog", "/bookmarks", 2],
  ["/confirm-dialog", "/", 1],
  ["/content/page/1/photo-view/select-dialog", "/content/page/1", 1],
  ["/search/no-alert-dialog", "/search/no-alert-dialog", 0],
  ["/search/alert-dialogs", "/search/alert-dialogs", 0],
])("tells the page of %s from what is open above it", (path, page, dialogs) => {
  // The count is taken from the history's state, not from an argument.
  browserHistory.replaceState({}, path);
  expect(getPagePath(path)).toBe(page);
  expect(getDialogSegmentCount()).toBe(dialogs);
});

test("the address's query and fragment go along, else those that the caller gave", () => {
  const data = { search: "?kept=1", forceOverlay: true };
  expect(splitNavigationUrl(parseUrl("/a/photo-view?b=c#d"), data)).toEqual({
    path: "/a/photo-view",
    data: { search: "?b=c", hash: "#d", forceOverlay: true },
  });
  expect(splitNavigationUrl(parseUrl("/a"), data).data.search).toBe("?kept=1");
});

test("a query parameter that is absent is null", () => {
  expect(getQueryParam("a", "")).toBeNull();
  expect(getQueryParam("a", "?a=b%20c")).toBe("b c");
});

test("the dialog that opened last is on top", () => {
  expect(getTopDialog()).toBeUndefined();
  // The order of the keys decides, so bare objects will do.
  const [first, second] = [{ id: 1 }, { id: 2 }];
  yq._dialogs = { first, second };
  expect(getTopDialog()).toBe(second);
});
