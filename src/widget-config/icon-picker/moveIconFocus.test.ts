/*
 * Checks how the keyboard moves through a grid of icons, and which icons are on offer. Each row of
 * the table runs the same move with and without an entry for no icon.
 */
import { expect, test } from "vitest";
import { iconOptions } from "./iconOptions";
import { type IconMove, moveIconFocus } from "./moveIconFocus";

test.each<[IconMove, number, clearable: number | undefined, full: number | undefined]>([
  ["first", 5, 1, 0],
  ["last", 5, 19, 19],
  ["left", 0, undefined, 19],
  ["left", 1, 19, 0],
  ["left", 5, 4, 4],
  ["right", 0, undefined, 1],
  ["right", 19, 1, 0],
  ["right", -1, 0, 0],
  ["up", 3, 0, 0],
  ["up", 12, 4, 4],
  ["down", 0, 1, 8],
  ["down", 5, 13, 13],
  ["down", 15, 19, 19],
])("%s of %d leads to %s, or to %s without an entry for no icon", (move, focused, clearable, full) => {
  // Rows start at 0, 8 and 16. Down from 15 would be 23, so it stops at 19, the last of 20.
  const grid = { count: 20, focused, itemsPerRow: 8 };
  expect(moveIconFocus(move, { ...grid, isClearable: true })).toBe(clearable);
  expect(moveIconFocus(move, { ...grid, isClearable: false })).toBe(full);
  expect(moveIconFocus(move, { ...grid, count: 0, isClearable: false })).toBeUndefined();
});

test("offers each icon once, and no logos", () => {
  const icons = iconOptions.map(({ value }) => value);
  expect(new Set(icons).size).toBe(icons.length);
  // The leading characters show that the preferred icons keep their place in front.
  expect(icons.slice(0, 3)).toEqual(["b", "v", "!"]);
  expect(icons.filter((icon) => "ZYxX".includes(icon))).toEqual([]);
});
