/*
 * Checks that a numeric date survives being written and read back in each language, also without
 * its leading zeros, and that text in another order or for an impossible day gives nothing.
 */
import { expect, test, vi } from "vitest";
import { i18n, type Language } from "../../core/i18n/i18n";
import { formatShortDate, parseShortDate } from "./shortDate";

// 30 February rolls over to 2 March and "26" becomes 1926, so neither matches its own text when
// written again.
test.each([
  ["en_US", "02/08/2026", "2/8/2026", "28.02.2026"],
  ["de_DE", "08.02.2026", "8.2.2026", "02/08/2026"],
  ["ar", "08/02/2026", "8/2/2026", "30/02/2026"],
  ["hu_HU", "2026. 02. 08.", "2026.2.8.", "26. 02. 08."],
])("%s writes %s, also reads %s, and does not know %s", (locale, text, short, other) => {
  vi.spyOn(i18n, "getClientLanguage").mockReturnValue({ locale } as Language);
  const date = new Date(2026, 1, 8);
  const written = formatShortDate(date);
  // Arabic dates carry invisible direction marks, which the expected text lacks.
  expect(written.replace(/\u200f/g, "")).toBe(text);
  expect([written, short].map(parseShortDate)).toEqual([date, date]);
  expect(parseShortDate(other)).toBeUndefined();
});
