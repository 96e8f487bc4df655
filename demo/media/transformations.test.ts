/*
 * Checks, without drawing anything, how planCut turns address segments into an output size and a
 * view. The view is measured in the drawing's own pixels, the size in those of the finished
 * picture. All cases share one drawing of 2400 by 1350.
 */
import { expect, test } from "vitest";
import { planCut } from "./transformations";

const drawing = { width: 2400, height: 1350 };
const whole = { x: 0, y: 0, ...drawing };

// In the square fill, 1350 is the full height, so the view starts at (2400 - 1350) / 2 = 525.
// After the limit to 1200, one pixel covers two of the drawing, which turns x 10 into 20.
test.each([
  ["nothing asked for", [], drawing, whole],
  ["fits inside", ["c_limit,w_800,h_800"], { width: 800, height: 450 }, whole],
  ["is never enlarged by a limit", ["c_limit,w_9000"], drawing, whole],
  [
    "fills a square from the middle",
    ["c_fill,w_90,h_90"],
    { width: 90, height: 90 },
    { x: 525, y: 0, width: 1350, height: 1350 },
  ],
  [
    "cuts out a part",
    ["c_crop,w_600,h_300,x_100,y_50"],
    { width: 600, height: 300 },
    { x: 100, y: 50, width: 600, height: 300 },
  ],
  [
    "cuts in the scaled picture",
    ["c_limit,w_1200", "c_crop,w_100,h_100,x_10,y_20"],
    { width: 100, height: 100 },
    { x: 20, y: 40, width: 200, height: 200 },
  ],
  [
    "scales what was cut out",
    ["c_crop,w_1000,h_500", "c_limit,w_100"],
    { width: 100, height: 50 },
    { x: 700, y: 425, width: 1000, height: 500 },
  ],
  ["ignores what is no size", ["q_80", "so_10p"], drawing, whole],
])("%s", (_, segments, size, view) => {
  expect(planCut(segments, drawing)).toEqual({ size, view });
});

test("a padded picture keeps its proportions inside the frame", () => {
  expect(planCut(["c_blurpad,w_800,h_800,b_rgb:ffffff"], drawing)).toEqual({
    view: whole,
    size: { width: 800, height: 450 },
    frame: { width: 800, height: 800 },
  });
});

test("nobody can ask for more pixels than a server can draw", () => {
  expect(planCut(["c_fill,w_60000,h_60000"], drawing).size).toEqual({ width: 4096, height: 4096 });
});
