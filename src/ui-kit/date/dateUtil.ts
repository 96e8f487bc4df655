/** Times and short dates in the user's language, and times reckoned back from now. Everything is local time. */
import { formatISO } from "date-fns/formatISO";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";

const twoDigits = (value: number) => String(value).padStart(2, "0");

/** The language of the client's own texts, without its country. */
export const languageKey = (): string => i18n.getClientLanguage()?.key.split("_")[0] ?? "en";

const formats = new Map<string, Intl.DateTimeFormat>();

/** The order and words of the user's language, always with the years and digits that everybody reads. */
export function dateFormat(options: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  const language = i18n.getClientTag();
  const key = language + JSON.stringify(options);
  const format = formats.get(key) ?? new Intl.DateTimeFormat(`${language}-u-ca-gregory-nu-latn`, options);
  formats.set(key, format);
  return format;
}

/** "8:40", but "8.40" in Finnish and Danish. */
function timeSeparator(): string {
  const parts = dateFormat({ hour: "numeric", minute: "2-digit" }).formatToParts();
  return parts[parts.findIndex(({ type }) => type === "hour") + 1]?.value ?? ":";
}

/** A date as outside code expects it from here: it writes itself with the local offset. */
class LocalDate extends Date {
  format(): string {
    return formatISO(this);
  }
  isUTC(): boolean {
    return false;
  }
}

/** Plain functions: they are also passed around on their own. */
export const dateUtil = {
  /** Midnight at the start of the day, `days` days before. */
  daysAgo: (days: number, reference: Date | number = new Date()): LocalDate => {
    const date = new LocalDate(reference);
    date.setDate(date.getDate() - days);
    date.setHours(0, 0, 0, 0);
    return date;
  },

  /** The full hour, `hours` hours before. */
  hoursAgo: (hours: number, reference: Date | number = new Date()): Date => {
    const date = new Date(new Date(reference).getTime() - hours * 3_600_000);
    date.setMinutes(0, 0, 0);
    return date;
  },

  /** Whole days that have passed; negative for a time ahead. */
  daysSince: (time: Date | number | string): number =>
    Math.floor((Date.now() - new Date(time).getTime()) / 86_400_000),

  getFormattedDateShort: (date: Date): string => {
    const [day, month] = [date.getDate(), date.getMonth() + 1];
    const [dd, mm] = [twoDigits(day), twoDigits(month)];
    const key = languageKey();
    if (key === "zh") return `${month}-${day}`;
    if (["de", "no", "tr"].includes(key)) return `${dd}.${mm}.`;
    if (["es", "pt"].includes(key)) return `${dd}/${mm}`;
    if (key === "fr") return `${dd}-${mm}`;
    return key === "en" ? `${mm}/${dd}` : dateFormat({ day: "2-digit", month: "2-digit" }).format(date);
  },

  getFormattedTime: (
    date: Date,
    hour = date.getHours(),
    minutePart = timeSeparator() + twoDigits(date.getMinutes()),
  ): string => {
    const key = languageKey();
    if (key === "en") return `${hour % 12 || 12}${minutePart} ${hour >= 12 ? "pm" : "am"}`;
    return `${hour}${minutePart}${key === "de" ? " Uhr" : ""}`;
  },
};

razo.setModule("yq.util.date", dateUtil);
