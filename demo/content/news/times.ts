/** When things happened: the content is always as fresh as the moment in which the demo starts. */
import type { Iso } from "../../../src/core/api/records";

export const day = 86_400_000;

/**
 * "3 09:15" is a quarter past nine, three days ago, and "week 2 day 1 09:15" the Monday two weeks ago. A time
 * that has not come yet counts for the day before.
 */
export function publishedAt(age: string, now: Date): Date {
  const [, weeks, weekday, days, hours, minutes] =
    /^(?:week (\d+) day (\d)|(\d+)) (\d+):(\d+)$/.exec(age) ?? [];
  if (!hours) throw new Error(`"${age}" is no time`);
  const daysAgo = weeks ? Number(weeks) * 7 + (now.getUTCDay() || 7) - Number(weekday) : Number(days);
  const date = new Date(now);
  date.setUTCDate(date.getUTCDate() - daysAgo);
  date.setUTCHours(Number(hours), Number(minutes), 0, 0);
  if (date > now) date.setUTCDate(date.getUTCDate() - 1);
  return date;
}

/** Never later than now, and the order of what happened is kept. */
export function soonAfter(start: Date, minutes: number, now: Date): Iso {
  const room = now.getTime() - start.getTime();
  const wanted = minutes * 60_000;
  const passed = Math.min(wanted, room * (1 - 1 / (1 + wanted / 3_600_000)));
  return new Date(start.getTime() + passed).toISOString();
}
