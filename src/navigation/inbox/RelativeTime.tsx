/** How long ago something happened. Young times keep up with the clock. */
import { type ReactNode, useEffect, useReducer } from "react";
import { useI18nAdapter } from "../../core/adapters/i18n";
import type { Iso } from "../../core/api/records";
import { formatDate } from "../../ui-kit/date/formatDate";
import { RELATIVE_TIME_LIVE_MS, RELATIVE_TIME_TICK_MS } from "./NotificationConstants";

/**
 * Largest first, as the first unit that fits is taken. Months have 30 days and years 365, so 364
 * days are 12 months.
 */
const units = [
  ["year", 365 * 86_400],
  ["month", 30 * 86_400],
  ["week", 7 * 86_400],
  ["day", 86_400],
  ["hour", 3600],
  ["minute", 60],
] as const;

export function RelativeTime({ timestamp }: { timestamp: Iso }): ReactNode {
  const { locale } = useI18nAdapter();
  // The number itself is not used: a new state makes React render again, and the age is then
  // computed from the current time.
  const [, update] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    // Decided once for each timestamp: a time that starts young keeps its listener when it grows
    // older, until it is unmounted or changes.
    const isYoung = Date.now() - Date.parse(timestamp) < RELATIVE_TIME_LIVE_MS;
    return isYoung ? onTick(update) : undefined;
  }, [timestamp]);
  return (
    <time className="relative-time" dateTime={timestamp} title={formatDate(timestamp)}>
      {describeAge(timestamp, locale)}
    </time>
  );
}

function describeAge(timestamp: Iso, locale: string): string {
  const seconds = (Date.now() - Date.parse(timestamp)) / 1000;
  // Below a minute, and for times in the future, no unit fits. Dividing by Infinity then gives a
  // count of 0, which "auto" words as "now".
  const [unit, length] = units.find((candidate) => seconds >= candidate[1]) ?? ["second", Infinity];
  const count = Math.floor(seconds / length);
  // "1 day ago", as "yesterday" may be the wrong day; but "now".
  const format = new Intl.RelativeTimeFormat(locale.split("_").slice(0, 2).join("-"), {
    numeric: count > 0 ? "always" : "auto",
  });
  return format.format(-count, unit);
}

const listeners = new Set<() => void>();
let clock: ReturnType<typeof setInterval> | undefined;

/** One clock for all times on screen. */
function onTick(listener: () => void): () => void {
  listeners.add(listener);
  clock ??= setInterval(() => listeners.forEach((update) => update()), RELATIVE_TIME_TICK_MS);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(clock);
    // Without this reset `??=` would find the old handle, and the next listener would never get a
    // running clock.
    clock = undefined;
  };
}
