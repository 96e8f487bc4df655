/*
 * Checks two of the editor's helpers as plain calculations: the distance to scroll until a range
 * is in sight, and the comparison of times that makes an editor outdated.
 */
import { expect, test } from "vitest";
import { wayToNode } from "./caret";
import { editorUtil } from "./editorUtil";

// The visible range is 50 to 800, and scrolling goes 100 further than needed: 810 - 800 + 100 =
// 110, and 20 - 50 - 100 = -130.
test.each([
  ["in sight", 200, 220, 0],
  ["below", 790, 810, 110],
  ["above", 20, 40, -130],
  ["taller than the window", -10, 900, 0],
])("what is %s is scrolled to by %d to %d", (_name, top, bottom, expected) => {
  expect(wayToNode(top, bottom, 50, 800)).toBe(expected);
});

test("only a newer copy of what exists already makes an editor outdated", () => {
  const at = (updated?: string, _postID?: string) => ({ _postID, _postData: { updated } });
  const { isOutdatedContent } = editorUtil;
  expect(isOutdatedContent("post", at("2026-01", "p"), at("2026-02"))).toBe(true);
  expect(isOutdatedContent("post", at(undefined, "p"), at("2026-02"))).toBe(true);
  expect(isOutdatedContent("post", at("2026-02", "p"), at("2026-02"))).toBe(false);
  expect(isOutdatedContent("post", at(), at("2026-02"))).toBe(false);
  expect(isOutdatedContent("post", at("2026-01", "p"), null)).toBe(false);
});
