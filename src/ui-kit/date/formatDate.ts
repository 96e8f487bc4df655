/** Dates as people read them: "Today 9:05 am", "March 5 2:30 pm", "5. Jan. 2024 14:30 Uhr", "5 mars 14:30". */
import { i18n } from "../../core/i18n/i18n";
import { encodeHTML, type SafeHtml } from "../html/sanitize";
import { dateFormat, dateUtil, languageKey } from "./dateUtil";

export type DateInput = Date | number | string;

export interface DateFormatOptions {
  /** Today and yesterday as words. */
  relative?: boolean;
  /** On unless it is false. */
  includeDate?: boolean;
  /** On unless it is false. */
  includeTime?: boolean;
  /** Each part in a `span` with the class "day", "month", "year" or "time"; the result is markup. */
  wrapped?: boolean;
  shortMonth?: boolean;
  /** The year also for dates of this year. */
  showYear?: boolean;
  dateTimeSeparator?: string;
}

type PartName = "day" | "month" | "year" | "time";
type Part = string | [name: PartName, text: string];

export function formatDate(
  date: DateInput | null | undefined,
  options: DateFormatOptions & { wrapped: true },
): SafeHtml;
export function formatDate(date: DateInput | null | undefined, options?: DateFormatOptions | null): string;
export function formatDate(input: DateInput | null | undefined, options?: DateFormatOptions | null): string {
  const date = new Date(input ?? Number.NaN);
  if (Number.isNaN(date.getTime())) return "";
  const { includeDate, includeTime, wrapped, dateTimeSeparator = " " } = options ?? {};
  const parts: Part[] = [];
  if (includeDate !== false)
    parts.push(...((options?.relative && dayAsWord(date)) || dayParts(date, options ?? {})));
  if (includeTime !== false) parts.push(["time", dateTimeSeparator + dateUtil.getFormattedTime(date)]);
  return parts.map(wrapped ? wrap : plain).join("");
}

const plain = (part: Part) => (typeof part === "string" ? part : part[1]);
const wrap = (part: Part) =>
  typeof part === "string" ? part : `<span class="${part[0]}">${encodeHTML(part[1])}</span>`;

/** Midnight belongs to the day that it begins, also when the clocks change. Times ahead count as today. */
function dayAsWord(date: Date): Part[] | undefined {
  if (date >= dateUtil.daysAgo(0)) return [["day", i18n.get("date.today")], " "];
  if (date >= dateUtil.daysAgo(1)) return [["day", i18n.get("date.yesterday")], " "];
  return undefined;
}

function dayParts(date: Date, { shortMonth, showYear }: DateFormatOptions): Part[] {
  const isThisYear = date.getFullYear() === new Date().getFullYear();
  const key = languageKey();
  if (key !== "en" && key !== "de") {
    const month = isThisYear && !shortMonth ? "long" : "short";
    const year = isThisYear && !showYear ? undefined : "numeric";
    const parts = dateFormat({ day: "numeric", month, year }).formatToParts(date);
    return parts.map(({ type, value }) => (type === "literal" ? value : [type as PartName, value]));
  }
  const length = isThisYear && !shortMonth ? "" : "short.";
  const month: Part = ["month", i18n.get(`date.month.${length}${date.getMonth() + 1}`)];
  const day = String(date.getDate());
  const dayAndMonth: Part[] = key === "de" ? [["day", `${day}.`], " ", month] : [month, " ", ["day", day]];
  const year: Part[] = isThisYear && !showYear ? [] : [" ", ["year", String(date.getFullYear())]];
  return [...dayAndMonth, ...year];
}

/** Whether the date lies more than `margin` milliseconds before the reference time. */
export function dateIsPast(date: DateInput, reference: DateInput = new Date(), margin = 0): boolean {
  return new Date(reference).getTime() - new Date(date).getTime() > (margin || 0);
}

export function dateIsToday(date: DateInput): boolean {
  return new Date(date).toDateString() === new Date().toDateString();
}
