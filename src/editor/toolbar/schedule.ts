/** When a post comes out, and when it goes again. */

export interface Schedule {
  /** Nothing: at once. */
  publish?: Date;
  /** Nothing: never. */
  unpublish?: Date;
}

const MINUTE = 60_000;

/** Nothing is published in the past, and nothing ends before it begins. */
export function keepInOrder({ publish, unpublish }: Schedule, now = new Date()): Schedule {
  const begin = publish && later(publish, now);
  const earliestEnd = new Date((begin ?? now).getTime() + MINUTE);
  return { publish: begin, unpublish: unpublish && later(unpublish, earliestEnd) };
}

const later = (a: Date, b: Date) => (a < b ? b : a);

/** The day of one moment with the time of another. */
export function withTimeOf(day: Date, time: Date): Date {
  const moment = new Date(day);
  moment.setHours(time.getHours(), time.getMinutes(), 0, 0);
  return moment;
}

export const timeText = (moment: Date): string =>
  [moment.getHours(), moment.getMinutes()].map((part) => String(part).padStart(2, "0")).join(":");
