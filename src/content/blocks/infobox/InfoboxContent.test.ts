/*
 * Checks that stored infobox markup comes out of the form as it went in.
 */
import { expect, test } from "vitest";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { readInfoboxTexts, serializeInfoboxContent, writeInfoboxTexts } from "./InfoboxContent";

// The break within the first paragraph turns into a blank, while those between paragraphs vanish.
test("a line that is broken in the stored markup stays one paragraph, with its words apart", () => {
  const block = parseInert("<h1>A</h1>\n<p>One\ntwo</p>\n<p>Three</p>");
  expect(serializeInfoboxContent(block)).toBe("<h1>A</h1><p>One two</p><p>Three</p>");
  expect(writeInfoboxTexts(readInfoboxTexts(block))).toBe(serializeInfoboxContent(block));
});

test.each([
  ["Tom & Jerry <four>, 2 < 3", "Tom &amp; Jerry &lt;four&gt;, 2 &lt; 3"],
  ["One <b>bold</b> word &amp; more", "One <b>bold</b> word &amp; more"],
  // Shown as it was typed, it would become a format.
  ["&lt;b&gt;", "&lt;b&gt;"],
  ["", '<br data-mce-bogus="1">'],
])("the form shows the line %j for the stored %j", (line, stored) => {
  // The leading "x" matters for the empty row: a lone empty paragraph would read as undefined, not
  // as an empty line.
  expect(readInfoboxTexts(parseInert(`<p>x</p><p>${stored}</p>`)).text).toBe(`x\n${line}`);
  if (line) expect(writeInfoboxTexts({ text: line })).toBe(`<p>${stored}</p>`);
});
