/** A chosen day is kept as its beginning in UTC, and read by what is written: so it is the same in every time zone. */

export const textOfDay = (day: Date): string =>
  new Date(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate())).toISOString();

export function dayOfText(text = ""): Date | undefined {
  const day = new Date(`${text.slice(0, 10)}T00:00`);
  return Number.isNaN(day.getTime()) ? undefined : day;
}
