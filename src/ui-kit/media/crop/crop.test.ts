/*
 * Checks the arithmetic of cropping without rendering anything. The first two groups cover
 * choosing and moving an area within the picture, the last one turning an area of a scaled picture
 * into an address with full-size pixels.
 */
import { expect, test } from "vitest";
import { yq } from "../../../core/yq";
import { toCropData } from "./cropAddress";
import { type CropMove, largestArea, moveArea } from "./cropArea";

const picture = { width: 4000, height: 3000 };
const area = { x: 1000, y: 500, width: 2000, height: 2000 };

// The tighter side decides: 600 by 1000 at ratio 2 allows a height of 300, which leaves 350 above
// and below.
test.each([
  [{ width: 1000, height: 1000 }, 1, { x: 0, y: 0, width: 1000, height: 1000 }],
  [{ width: 1000, height: 600 }, 1, { x: 200, y: 0, width: 600, height: 600 }],
  [{ width: 600, height: 1000 }, 2, { x: 0, y: 350, width: 600, height: 300 }],
])("the largest part of %o in the ratio %d stands in the middle", (size, ratio, expected) => {
  expect(largestArea(size, ratio)).toEqual(expected);
});

// The middle stays at 2000, 1500 when only the width changes. The smallest width is the largest
// possible, 3000, divided by the zoom limit of 8: 375.
test.each<[string, CropMove, object]>([
  ["moves", { x: 100, y: -100 }, { x: 1100, y: 400, width: 2000 }],
  ["stays inside the picture", { x: 9999, y: -9999 }, { x: 2000, y: 0, width: 2000 }],
  ["grows and shrinks around its middle", { width: 1000 }, { x: 1500, y: 1000, width: 1000, height: 1000 }],
  ["grows no larger than the picture", { width: 9999 }, { x: 500, y: 0, width: 3000, height: 3000 }],
  ["keeps enough to look at", { width: 1 }, { width: 375, height: 375 }],
])("the chosen part %s", (_does, move, expected) => {
  expect(moveArea(area, picture, move)).toMatchObject(expected);
});

// At scale 0.25 the edge at 500 becomes 2000; a corner raised from 0 to 1 leaves 1999.
test.each([
  ["of the full-size picture", { x: 250, y: 125, width: 500, height: 500 }, "w_2000,h_2000,x_1000,y_500"],
  ["with a position even at the corner", { x: 0, y: 0, width: 500, height: 500 }, "w_1999,h_1999,x_1,y_1"],
])("the address tells the chosen part in pixels %s", (_how, shown, expected) => {
  yq._test = true;
  const src = "http://localhost:1/files/image/upload/v1767225600/a/face.jpg";
  expect(toCropData(src, shown, 0.25).src).toContain(`/upload/c_crop,${expected}/v1767225600/a/face.jpg`);
});
