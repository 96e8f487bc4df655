/** A day to be chosen from a calendar. */
import { type ReactNode, useId } from "react";
import { DayPicker } from "react-day-picker";
import "react-day-picker/style.css";
import { useTranslate } from "../../core/adapters/i18n";
import { useDateLocale } from "../../core/i18n/loadDateLocale";
import { useDropdown } from "../../navigation/header/useDropdown";
import { IconButton } from "../../ui-kit/button/IconButton";
import { calendarFormatters, calendarLabels } from "../../ui-kit/date/calendarTexts";
import { formatDate } from "../../ui-kit/date/formatDate";
import { Icon } from "../../ui-kit/icons/Icon";
import "./date-picker.css";
import { dayOfText, textOfDay } from "./days";

export interface DatePickerProps {
  label: string;
  value?: string;
  /** With an empty text when the day is taken away. */
  onChange: (value: string) => void;
}

export function DatePicker({ label, value, onChange }: DatePickerProps): ReactNode {
  const t = useTranslate();
  const id = useId();
  const locale = useDateLocale();
  const { isOpen, setIsOpen, container } = useDropdown();
  // An absent or unreadable `value` gives no day. A readable one gives local midnight of the date
  // as written: "2026-03-05T00:00:00.000Z" marks 5 March in the calendar, whatever the time zone.
  const day = dayOfText(value);
  // Both the calendar and the clear button end here. The button passes nothing, and the calendar
  // passes nothing when the selected day is clicked again, so either way the caller gets an empty
  // text. The calendar closes in each case. The picker keeps no day of its own: the new one shows
  // once the caller hands it back as `value`.
  const choose = (chosen?: Date) => {
    setIsOpen(false);
    onChange(chosen ? textOfDay(chosen) : "");
  };
  return (
    <div className="date-picker" {...container}>
      <span id={`${id}-label`}>{label}</span>
      <button
        type="button"
        id={id}
        tabIndex={0}
        aria-expanded={isOpen}
        aria-labelledby={`${id}-label ${id}`}
        onClick={() => setIsOpen(!isOpen)}
      >
        {formatDate(day, { includeTime: false, showYear: true })}
      </button>
      {day ? (
        <IconButton name="cancel" label={t("searchResult.filtering.date.clear")} onClick={() => choose()} />
      ) : (
        <Icon name="calendar" />
      )}
      {isOpen && (
        <div className="header-dropdown">
          <DayPicker
            mode="single"
            autoFocus
            selected={day}
            defaultMonth={day}
            onSelect={choose}
            locale={locale}
            formatters={calendarFormatters}
            labels={{
              ...calendarLabels,
              // These two stand after the spread, so they win over labels of the same name in
              // `calendarLabels`.
              labelPrevious: () => t("searchResult.filtering.date.previous"),
              labelNext: () => t("searchResult.filtering.date.next"),
            }}
          />
        </div>
      )}
    </div>
  );
}
