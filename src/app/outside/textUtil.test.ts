/*
 * Checks `renderSmartTags` by the markup it puts into an element that is never attached to the
 * document, and `getStrDiff` by the arrays it returns.
 */
import { expect, test } from "vitest";
import { textUtil } from "./textUtil";

test("the tags of old posts become links, players and a list", () => {
  const target = document.createElement("div");
  textUtil.renderSmartTags(
    `<p>[attachment href="/f/plan.pdf" title="The plan" size="2048"] and [video href="/v/a.mp4"] [other] [video]</p>`,
    target,
  );
  // `textContent` joins nested elements without spaces, hence the run-together label. 2048 bytes
  // read as 2.0 KB, and `[other]` and the `[video]` without an address stay as typed.
  expect(target.querySelector("p")?.textContent).toBe(
    "PDFThe planplan.pdf2.0 KB and a.mp4 kann nicht wiedergegeben werden. [other] [video]",
  );
  expect(target.querySelector("source")?.getAttribute("src")).toBe("/v/a.mp4");
  expect(Array.from(target.querySelectorAll("li"), (entry) => entry.textContent)).toEqual([
    "The plan (PDF, 2.0 KB)",
    "a.mp4",
  ]);
});

test("the lines of old posts stay apart", () => {
  const target = document.createElement("div");
  textUtil.renderSmartTags("<h4>Monday</h4>8 to 17", target);
  expect(target.innerHTML).toBe("<h3>Monday</h3>8 to 17");
});

test("two texts differ by runs of characters", () => {
  const { getStrDiff } = textUtil;
  expect([getStrDiff("abc", "abc"), getStrDiff("abXc", "abc"), getStrDiff("abc", "xyzw")]).toEqual([
    [],
    ["X"],
    ["xyzw", "abc"],
  ]);
});
