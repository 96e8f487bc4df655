/*
 * Each row pairs stored markup with the style fitMeasures should leave on it, then expects
 * leaveMeasures to restore the exact markup.
 */
import { expect, test } from "vitest";
import { fitMeasures, leaveMeasures } from "./fitMeasures";

// Only the first row changes: an iframe inside, a table or .video keeps its height.
test.each([
  [`<div style="height:30px">x</div>`, `height: auto; min-height: 30px;`],
  [`<div style="height:400px"><iframe height="100%"></iframe></div>`, `height:400px`],
  [`<table style="height:300px"><tbody><tr><td>x</td></tr></tbody></table>`, `height:300px`],
  [`<div class="video" style="height:300px"></div>`, `height:300px`],
])("%s gets the height that its content needs, and is copied as it was stored", (html, style) => {
  const root = document.createElement("div");
  root.innerHTML = html;
  fitMeasures(root);
  expect(root.firstElementChild?.getAttribute("style")).toBe(style);
  // data-stored-style must go too, or the first row would differ.
  leaveMeasures(root);
  expect(root.innerHTML).toBe(html);
});
