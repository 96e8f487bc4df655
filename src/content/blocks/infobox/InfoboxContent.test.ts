import { expect, test } from "vitest";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { readInfoboxContent, serializeInfoboxContent, writeInfoboxContent } from "./InfoboxContent";

test("a line that is broken in the stored markup stays one paragraph, with its words apart", () => {
  const block = parseInert("<h1>A</h1>\n<p>One\ntwo</p>\n<p>Three</p>");
  expect(serializeInfoboxContent(block)).toBe("<h1>A</h1><p>One two</p><p>Three</p>");
  expect(writeInfoboxContent(readInfoboxContent(block, true))).toBe(serializeInfoboxContent(block));
});
