/** The words of calendars. Their library knows fewer languages than browsers do, and adds English words to days. */
import { dateFormat } from "./dateUtil";

const written = (options: Intl.DateTimeFormatOptions) => (date: Date) => dateFormat(options).format(date);
const month = written({ month: "long", year: "numeric" });
const day = written({ dateStyle: "full" });

export const calendarFormatters = {
  formatCaption: month,
  formatWeekdayName: written({ weekday: "short" }),
};

export const calendarLabels = {
  labelGrid: month,
  labelWeekday: written({ weekday: "long" }),
  labelDayButton: day,
  labelGridcell: day,
};
