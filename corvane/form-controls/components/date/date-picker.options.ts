import { CalendarOptions } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { Masks } from 'corvane/core/utils/masks';
import { CalendarDay } from 'corvane/form-controls/view-models/form-control.options';
import { PickerDateRange, PickerMark, PickerMarkedDates, Year } from './picker-date';

/** The texts and rules of one language. */
export interface DatePickerLocale {
  /** YYYY, then MMM (the month's name), MM or M, then DD or D, in any order and with any characters between them. */
  dateFormat: string;
  dayLabels: Record<string, string>;
  monthLabels: Record<number, string>;
  monthLabelsFull: Record<number, string>;
  firstDayOfWeek: string;
  /** The placeholder of the empty field while it has the focus. */
  formatHint: string;
  todayTxt: string;
  ariaLabelCalendar: string;
  ariaLabelOpenCalendar: string;
  ariaLabelDecreaseDate: string;
  ariaLabelIncreaseDate: string;
  ariaLabelClearDate: string;
  ariaLabelPrevMonth: string;
  ariaLabelNextMonth: string;
  ariaLabelPrevYears: string;
  ariaLabelNextYears: string;
}

/** All options of a calendar, together with the form's own. */
export interface DatePickerOptions extends CalendarOptions, DatePickerLocale {
  /** The month that the calendar shows while no date is chosen: "05.2026" or "2026-05". */
  defaultMonth?: string;
  showWeekNumbers: boolean;
  minYear: number;
  maxYear: number;
  disableWeekdays: string[];
  disableDateRanges: PickerDateRange[];
  /** Disables the arrows to months without allowed days. */
  disableHeaderButtons: boolean;
  markCurrentMonth: boolean;
  markCurrentYear: boolean;
  markedDates: PickerMarkedDates[];
  markWeekends: PickerMark | null;
  sunHighlight: boolean;
  satHighlight: boolean;
  highlightDates: CalendarDay[];
  /** The calendar is always open, as a part of the page. */
  inline: boolean;
  allowSelectionOnlyInCurrentMonth: boolean;
  allowDeselectDate: boolean;
  componentDisabled: boolean;
  showInputField: boolean;
  showDecreaseDateBtn: boolean;
  showIncreaseDateBtn: boolean;
}

/** The defaults of a calendar without its texts, which depend on the language. */
export function getDefaultOptions(): Omit<DatePickerOptions, keyof DatePickerLocale> {
  return {
    kwMask: { mask: Masks.date, emitOnComplete: true },
    showClearDateBtn: true,
    showWeekNumbers: false,
    minYear: Year.min,
    maxYear: Year.max,
    disableWeekdays: [],
    disableDateRanges: [],
    disableHeaderButtons: true,
    markCurrentMonth: true,
    markCurrentYear: true,
    markedDates: [],
    markWeekends: null,
    sunHighlight: true,
    satHighlight: true,
    highlightDates: [],
    inline: false,
    allowSelectionOnlyInCurrentMonth: false,
    allowDeselectDate: false,
    componentDisabled: false,
    showInputField: true,
    showDecreaseDateBtn: false,
    showIncreaseDateBtn: false,
  };
}

/** The format of a field for months. */
export const monthMask = { dateFormat: 'MM.YYYY', kwMask: { mask: '99.9999', emitOnComplete: true } };
