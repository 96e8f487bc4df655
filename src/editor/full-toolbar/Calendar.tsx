/** A month from which a day is chosen. */
import { startOfDay } from "date-fns";
import { type ReactNode, useState } from "react";
import { DayPicker } from "react-day-picker";
import "react-day-picker/style.css";
import { useI18nAdapter, useTranslate } from "../../core/adapters/i18n";
import { useDateLocale } from "../../core/i18n/loadDateLocale";
import { razo } from "../../core/razo";
import { calendarFormatters, calendarLabels } from "../../ui-kit/date/calendarTexts";
import { renderInto } from "../../ui-kit/dom/renderToFragment";
import { AppProviders } from "../../ui-kit/page/AppProviders";

interface CalendarViewProps {
  date: Date;
  minDate?: Date;
  maxDate?: Date;
  onSelect: (day: Date) => void;
}

export function CalendarView({ date, minDate, maxDate, onSelect }: CalendarViewProps): ReactNode {
  const t = useTranslate();
  const { locale } = useI18nAdapter();
  const dateLocale = useDateLocale();
  // Keeps the month that the user turned to together with the date it was turned for. With 5 May
  // selected and July in view, a new date of 1 September no longer matches, so September is shown
  // without an effect to reset it.
  const [turned, setTurned] = useState({ date, month: date });
  // A limit that is not set gives undefined here and is filtered out below. The limit days
  // themselves can be chosen.
  const outside = [minDate && { before: minDate }, maxDate && { after: maxDate }];
  return (
    <DayPicker
      mode="single"
      required
      selected={date}
      // Another date brings its month along.
      month={turned.date.getTime() === date.getTime() ? turned.month : date}
      onMonthChange={(month) => setTurned({ date, month })}
      onSelect={onSelect}
      disabled={outside.filter((limit) => limit !== undefined)}
      locale={dateLocale}
      weekStartsOn={locale.startsWith("en") ? 0 : 1}
      formatters={calendarFormatters}
      labels={{
        ...calendarLabels,
        labelPrevious: () => t("widget.calendar.previous-month"),
        labelNext: () => t("widget.calendar.next-month"),
      }}
    />
  );
}

export interface CalendarOptions {
  date?: Date;
  /**
   * Without this, the constructor ignores minDate; with it and no minDate, today is the limit.
   */
  useMinDate?: boolean;
  minDate?: Date;
  useMaxDate?: boolean;
  maxDate?: Date;
  /** The calendar stands behind it, unless it has a parent. */
  input?: HTMLElement;
  parent?: HTMLElement;
  onSelect?: (day: Date) => unknown;
}

/** For hand-built pages. */
export class Calendar {
  readonly element = document.createElement("div");
  #date: Date;
  #minDate?: Date;

  constructor(readonly options: CalendarOptions = {}) {
    const { date = new Date(), useMinDate, minDate = new Date(), parent, input } = options;
    // Midnight on both sides lets updateMinDate compare whole days.
    this.#date = startOfDay(date);
    if (useMinDate) this.#minDate = startOfDay(minDate);
    this.element.className = "calendar";
    // A parent wins over an input; with neither, the caller has to place the element.
    if (parent) parent.append(this.element);
    else input?.after(this.element);
    this.#draw();
  }

  /** At local midnight. */
  getDate(): Date {
    return this.#date;
  }

  /**
   * Sets the limit even if useMinDate is off. A date before it moves onto it and is reported as if
   * chosen: 3 May with a limit of 10 May becomes 10 May.
   */
  updateMinDate(date: Date): void {
    this.#minDate = startOfDay(date);
    if (this.#date < this.#minDate) this.#select(this.#minDate);
    else this.#draw();
  }

  /**
   * Redraws before onSelect runs, and getDate already gives the new day there.
   */
  #select(day: Date): void {
    this.#date = startOfDay(day);
    this.#draw();
    this.options.onSelect?.(this.#date);
  }

  #draw(): void {
    // Read anew at each drawing, so a missing maxDate means the day of that drawing.
    const { useMaxDate, maxDate = new Date() } = this.options;
    renderInto(
      this.element,
      <AppProviders>
        <CalendarView
          date={this.#date}
          minDate={this.#minDate}
          maxDate={useMaxDate ? maxDate : undefined}
          onSelect={(day) => this.#select(day)}
        />
      </AppProviders>,
    );
  }
}

razo.setModule("yq.ui.widget.Calendar", Calendar);
