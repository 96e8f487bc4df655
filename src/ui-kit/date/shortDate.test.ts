import { expect, test, vi } from "vitest";
import { i18n, type Language } from "../../core/i18n/i18n";
import { formatShortDate, parseShortDate } from "./shortDate";

test.each([
  ["en_US", "02/28/2026", "28.02.2026"],
  ["de_DE", "28.02.2026", "02/28/2026"],
  ["ar", "28/02/2026", "30/02/2026"],
  ["hu_HU", "2026. 02. 28.", "26. 02. 28."],
])("%s writes %s, and does not know %s", (locale, text, other) => {
  vi.spyOn(i18n, "getClientLanguage").mockReturnValue({ locale } as Language);
  const date = new Date(2026, 1, 28);
  const written = formatShortDate(date);
  expect(written.replace(/\u200f/g, "")).toBe(text);
  expect(parseShortDate(written)).toEqual(date);
  expect(parseShortDate(other)).toBeUndefined();
});
