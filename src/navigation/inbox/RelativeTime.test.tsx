/*
 * Checks the wording of ages in several locales, and that young times follow the clock while older
 * ones stand still. All cases render into one shared element under a faked clock, and each must
 * leave no timer behind.
 */
import { act } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setI18nAdapter } from "../../core/adapters/i18n";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { RelativeTime } from "./RelativeTime";

const now = new Date("2026-05-04T12:00:00.000Z");
const place = document.createElement("div");
const minutesAgo = (minutes: number) => new Date(now.getTime() - minutes * 60_000).toISOString();

function show(timestamp: string, locale = "en_US"): string | null {
  act(() => {
    setI18nAdapter({ locale, useInformalTranslations: false, get: (key) => key });
    renderInto(place, <RelativeTime timestamp={timestamp} />);
  });
  return place.textContent;
}

beforeEach(() => {
  vi.useFakeTimers({ now });
  (globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;
});

afterEach(() => {
  act(() => void unmountSafely(place));
  // Counted after the unmount, which ends the shared interval, and before the real timers return,
  // as only faked ones can be counted.
  expect(vi.getTimerCount()).toBe(0);
  vi.useRealTimers();
});

// -2 lies two minutes in the future. 125 minutes are rounded down to 2 hours, 15 days to 2 weeks.
test.each([
  [-2, "en_US", "now"],
  [0.5, "de_DE", "jetzt"],
  [1, "en_US", "1 minute ago"],
  [125, "de_DE_informal", "vor 2 Stunden"],
  [25 * 60, "en_US", "1 day ago"],
  [15 * 24 * 60, "en_US", "2 weeks ago"],
])("%s minutes ago in %s", (minutes, locale, text) => {
  expect(show(minutesAgo(minutes), locale)).toBe(text);
});

test("times younger than an hour keep up with the clock", () => {
  show(minutesAgo(59));
  act(() => void vi.advanceTimersByTime(60_000));
  expect(place.textContent).toBe("1 hour ago");

  // The clock is already a minute past `now`, so the age goes from 118 to 121 minutes. A tick
  // would give 2 hours; the unchanged text shows that none came.
  show(minutesAgo(117));
  act(() => void vi.advanceTimersByTime(180_000));
  expect(place.textContent).toBe("1 hour ago");
});
