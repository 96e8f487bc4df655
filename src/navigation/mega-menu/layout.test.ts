/*
 * Checks the arithmetic of the menu's layout: rows of a dropdown, pages of the bar, place of a
 * flyout. The three functions take plain numbers, so nothing is rendered or measured.
 */
import { expect, test } from "vitest";
import { divideIntoPages } from "./barPages";
import { countRows } from "./MegaMenuDropdown";
import { placeFlyout } from "./placeFlyout";

test.each([
  [185, 0],
  [186, 1],
  [800, 13],
  [809, 13],
  [810, 14],
  [1000, 14],
])("in a window %i px high, a dropdown has %i rows", (height, rows) => {
  expect(countRows(height)).toBe(rows);
});

// The arrows take 40 px: a bar of 340 holds 300, one of 339 only 299. The entry of 400 gets a page
// to itself, and an empty bar still has one page.
test.each([
  ["fitting exactly", [100, 100, 100], 340, [[0, 3, 0]]],
  [
    "one pixel less",
    [100, 100, 100],
    339,
    [
      [0, 2, 0],
      [2, 3, 200],
    ],
  ],
  [
    "an entry wider than the bar",
    [50, 400, 50.5, 60],
    240,
    [
      [0, 1, 0],
      [1, 2, 50],
      [2, 4, 450],
    ],
  ],
  ["nothing", [], 300, [[0, 0, 0]]],
])("pages of the bar: %s", (_, widths, barWidth, pages) => {
  expect(divideIntoPages(widths, barWidth).map(({ start, end, x }) => [start, end, x])).toEqual(pages);
});

const surroundings = {
  entry: { left: 400, top: 300, width: 250, height: 48 },
  flyout: { width: 266, height: 160 },
  window: { width: 1024, height: 700 },
  barBottom: 119,
  prefersLeft: false,
  marginTop: 0,
};

// Level means (48 - 160) / 2 = -56. A flyout of 390 needs 398 with the gap; the right has 374 and
// the left 400, so it goes left.
test.each([
  ["beside the entry, level with it", {}, { left: 250, top: -56 }],
  ["on the left of a mirrored dropdown", { prefersLeft: true }, { left: -266, top: -56 }],
  ["where there is more room", { flyout: { width: 390, height: 160 } }, { left: -390, top: -56 }],
  ["not over the bar", { marginTop: -500 }, { left: 250, top: -181 }],
  ["not below the window", { marginTop: 500 }, { left: 250, top: 232 }],
  ["never out of a small window", { flyout: { width: 520, height: 900 } }, { left: -392, top: -181 }],
])("a flyout stands %s", (_, changes, place) => {
  expect(placeFlyout({ ...surroundings, ...changes })).toEqual(place);
});
