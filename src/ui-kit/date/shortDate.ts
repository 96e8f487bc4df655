/** Dates in numbers only, as people type them in the language of the app: "01/05/2026", "05.01.2026". */
import { dateFormat } from "./dateUtil";

const format = () => dateFormat({ day: "2-digit", month: "2-digit", year: "numeric" });

export const formatShortDate = (date: Date): string => format().format(date);

/** Without what people leave out: leading zeros, blanks, and marks that nobody sees. */
const bare = (text: string) => text.replace(/\b0+(?=\d)|[\s\u200e\u200f]/g, "");

/** The beginning of the day; nothing unless the text is what `formatShortDate` writes. */
export function parseShortDate(text: string): Date | undefined {
  const order = format()
    .formatToParts(new Date())
    .flatMap(({ type }) => (type === "literal" ? [] : [type]));
  const numbers = text.match(/\d+/g) ?? [];
  const number = (type: string) => Number(numbers[order.indexOf(type as "day")]);
  const date = new Date(number("year"), number("month") - 1, number("day"));
  return !Number.isNaN(date.getTime()) && bare(formatShortDate(date)) === bare(text) ? date : undefined;
}
