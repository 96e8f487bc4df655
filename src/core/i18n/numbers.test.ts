/*
 * Checks that counts pick the plural text of the reader's language and that numbers follow its
 * notation, with the language tag stubbed in each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { i18n } from "./i18n";
import { countedText, formatNumber } from "./numbers";

const texts: Record<string, string> = {
  found: "{0} found",
  "found.single": "{0} found (one)",
  "found.few": "{0} found (few)",
};

beforeEach(() => {
  for (const [key, text] of Object.entries(texts)) i18n.set(key, text);
});

// Russian treats 21 like one and 22 as few; Japanese has neither form, so 1 falls back to the
// plain key.
test.each([
  ["en-US", 1, "1 found (one)"],
  ["en-US", 21, "21 found"],
  ["ru-RU", 21, "21 found (one)"],
  ["ru-RU", 22, "22 found (few)"],
  ["ja-JP", 1, "1 found"],
  ["de-DE", 12345, "12.345 found"],
])("in %s, the text beside %i is %o", (language, count, text) => {
  vi.spyOn(i18n, "getClientTag").mockReturnValue(language);
  expect(countedText("found", count)).toBe(text);
});

test("shares stand with their sign where the language has it", () => {
  vi.spyOn(i18n, "getClientTag").mockReturnValue("tr-TR");
  expect(formatNumber(0.4, { style: "percent" })).toBe("%40");
});
