/*
 * Checks the wording of dates and the reckoning back from now, with the clock and the language
 * both under the test's control. The clock stands still at a local time, so "today", "this year"
 * and differences in milliseconds have exact answers. Before each test the language is set back to
 * English, and a test that needs another one calls `speak` before it formats. English and German
 * take their month names from the message files, the other languages from the platform's `Intl`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { i18n } from "../../core/i18n/i18n";
import { dateUtil } from "./dateUtil";
import { dateIsPast, dateIsToday, formatDate, type DateFormatOptions } from "./formatDate";
import german from "./messages/de_DE.json";
import english from "./messages/en_US.json";

/**
 * Any key but "de" gets the English messages, and an unknown name comes back as itself. That does
 * no harm to the other languages, as their dates use no messages unless `relative` is set.
 */
function speak(key: string, locale = ""): void {
  const messages: Record<string, string> = key === "de" ? german : english;
  vi.spyOn(i18n, "getClientLanguage").mockReturnValue({ key, locale, name: "", localizedName: "" });
  vi.spyOn(i18n, "get").mockImplementation((name: string) => messages[name] ?? name);
}

beforeEach(() => {
  // Months count from 0, so this is 30 March, 8:00. The 250 ms show whether a result is really cut
  // to the full day. In the European Union the clocks go forward on the 29th, so yesterday's
  // midnight is only 31 hours back there.
  vi.useFakeTimers({ now: new Date(2026, 2, 30, 8, 0, 0, 250) });
  speak("en");
});
afterEach(() => void vi.useRealTimers());

// A date of another year gets the short month and the year unasked. Hour 0 is "12" in English
// because `0 % 12 || 12` gives 12. The last row misses yesterday's midnight by one minute and so
// gets no word.
test.each<[date: Date, options: DateFormatOptions, english: string, german: string]>([
  [new Date(2026, 2, 5, 13, 7), {}, "March 5 1:07 pm", "5. März 13:07 Uhr"],
  [new Date(2024, 0, 5, 0, 5), {}, "Jan 5 2024 12:05 am", "5. Jan. 2024 0:05 Uhr"],
  [
    new Date(2026, 0, 5),
    { includeTime: false, shortMonth: true, showYear: true },
    "Jan 5 2026",
    "5. Jan. 2026",
  ],
  [new Date(2026, 2, 5, 12, 30), { includeDate: false, dateTimeSeparator: "" }, "12:30 pm", "12:30 Uhr"],
  [new Date(2026, 2, 30), { relative: true, includeTime: false }, "Today ", "Heute "],
  [new Date(2026, 2, 29), { relative: true, includeTime: false }, "Yesterday ", "Gestern "],
  [new Date(2026, 2, 28, 23, 59), { relative: true, includeTime: false }, "March 28", "28. März"],
])("%s with %j", (date, options, inEnglish, inGerman) => {
  expect(formatDate(date, options)).toBe(inEnglish);
  speak("de");
  // The ISO string names the same instant in UTC, so this also covers text as input and the way
  // back to local time.
  expect(formatDate(date.toISOString(), options)).toBe(inGerman);
});

test.each([
  ["fr_FR", "5 mars 13:07", "5 janv. 2024"],
  ["es_ES", "5 de marzo 13:07", "5 ene 2024"],
  ["ru_RU", "5 марта 13:07", "5 янв. 2024\u202fг."],
  ["ja_JP", "3月5日 13:07", "2024年1月5日"],
  ["th_TH", "5 มีนาคม 13:07", "5 ม.ค. 2024"],
  ["fi_FI", "5. maaliskuuta 13.07", "5.1.2024"],
  ["da_DK", "5. marts 13.07", "5. jan. 2024"],
])("dates in %s have the order, words and signs of the language", (locale, thisYear, before) => {
  // The first two letters serve as the key, "fr" for "fr_FR", which leads `formatDate` past its
  // branches for English and German.
  speak(locale.slice(0, 2), locale);
  expect(formatDate(new Date(2026, 2, 5, 13, 7))).toBe(thisYear);
  expect(formatDate(new Date(2024, 0, 5), { includeTime: false })).toBe(before);
});

test("parts can be styled, and a missing date is empty", () => {
  expect(formatDate(new Date(2024, 0, 5), { wrapped: true, includeTime: false })).toBe(
    `<span class="month">Jan</span> <span class="day">5</span> <span class="year">2024</span>`,
  );
  // Null must not reach `Date` as it is, since `new Date(null)` is a valid day in 1970.
  expect([formatDate(null), formatDate("never")]).toEqual(["", ""]);
});

test.each([
  ["en", "03/05"],
  ["de", "05.03."],
  ["zh_HK", "3-5"],
  ["pt_PT", "05/03"],
  ["fr", "05-03"],
])("a short date in %s", (key, text) => {
  speak(key);
  expect(dateUtil.getFormattedDateShort(new Date(2026, 2, 5))).toBe(text);
});

test("times reckoned back from now", () => {
  expect(dateUtil.daysAgo(7)).toEqual(new Date(2026, 2, 23));
  expect(dateUtil.daysAgo(7).format()).toMatch(/^2026-03-23T00:00:00(Z|[+-]\d\d:\d\d)$/);
  // Two hours before 10:47:12 is 8:47:12, cut down to the full hour.
  expect(dateUtil.hoursAgo(2, new Date(2026, 2, 30, 10, 47, 12))).toEqual(new Date(2026, 2, 30, 8));
  // 47 hours are 1.96 days, of which one is whole.
  expect(dateUtil.daysSince(Date.now() - 47 * 3_600_000)).toBe(1);
  const soon = Date.now() + 2000;
  // `soon` lies 2000 ms ahead, so the difference is -2000: not above 0, but above a margin of
  // -3000.
  expect([dateIsPast(soon), dateIsPast(soon, Date.now(), -3000), dateIsToday(soon)]).toEqual([
    false,
    true,
    true,
  ]);
});
