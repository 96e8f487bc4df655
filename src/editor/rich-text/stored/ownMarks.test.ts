/*
 * Runs each row both ways with whole-text marking: the first column must become the second, and
 * the second must turn back into exactly the first, hyphens it already had included.
 */
import { expect, test } from "vitest";
import { changeHtml } from "../../../ui-kit/html/inertDocument";
import { ownMarks } from "./ownMarks";

test.each([
  [`<img name="body"><img id="title-">`, `<img name="body-"><img id="title--">`],
  [`<p data-kept-widget="x">A</p>`, `<p data-kept-widget-="x">A</p>`],
  [`<img name="harbour"><h3 id="title">A</h3>`, `<img name="harbour"><h3 id="title">A</h3>`],
])("the stored %s is edited as %s", (stored, edited) => {
  expect(changeHtml(stored, (root) => ownMarks.toEditor?.(root, true))).toBe(edited);
  expect(changeHtml(edited, (root) => ownMarks.toStored?.(root))).toBe(stored);
});
