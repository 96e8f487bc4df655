/*
 * Checks which controls buildToolbarLayout offers for a kind of text, with given options, feature
 * flags and device. Most checks go through a helper that joins the rows into one list of names, so
 * they hold wherever a control stands. The phone test calls the function directly, because there
 * the number of rows matters.
 */
import { expect, test, vi } from "vitest";
import { FlagMgr } from "../../core/config/FlagMgr";
import { yq } from "../../core/yq";
import { buildToolbarLayout } from "./buildToolbarLayout";
import { ContentMode } from "./ContentMode";

const { ArticlePost, Comment, JourneyPost, LegalDocument, PicturePost, StaticPage } = ContentMode;
/**
 * Rows are strings of names between blanks. A missing toolbar stays undefined and does not become
 * an empty list, which the first test relies on.
 */
const controls = (...options: Parameters<typeof buildToolbarLayout>) =>
  buildToolbarLayout(...options)?.flatMap((row) => row.split(" "));

test("short texts and previews have no toolbar", () => {
  expect([controls(Comment), controls(PicturePost), controls(StaticPage, true)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

test("features add their controls, and an animation stands in the menu of widgets where there is one", () => {
  expect(controls(ArticlePost)).toContain("gallery");
  expect(controls(ArticlePost)).not.toContain("heading1");
  expect(controls(StaticPage)).not.toContain("anchor");
  // From here on each flag reads as set, so the checks that expect a control to be absent without
  // its flag have to stand above.
  vi.spyOn(FlagMgr, "has").mockReturnValue(true);
  expect(controls(JourneyPost)).toContain("anchor");
  expect(controls(ArticlePost)).toEqual(expect.arrayContaining(["heading1", "animation"]));
  expect(controls(ArticlePost, false, false, true)).toContain("widgets");
  expect(controls(ArticlePost, false, true, true, true)).not.toContain("animation");
  expect(controls(LegalDocument, false, true, false, true)).toContain("animation");
  expect(controls(LegalDocument, false, true)).not.toContain("animation");
});

test("phones have one short row", () => {
  Object.assign(yq, { mobile: true });
  const rows = buildToolbarLayout(StaticPage);
  // Put back before the expectations, so that a failing one does not leave the shared object set
  // to mobile.
  Object.assign(yq, { mobile: false });
  expect(rows).toHaveLength(1);
  expect(rows?.[0]).toMatch(/^undo .* hyperlink image video$/);
});
