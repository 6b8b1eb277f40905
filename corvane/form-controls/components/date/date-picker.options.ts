import { CalendarOptions } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { Masks } from 'corvane/core/utils/masks';
import { CalendarDay } from 'corvane/form-controls/view-models/form-control.options';
import { PickerDateRange, PickerMark, PickerMarkedDates, Year } from './picker-date';

/** The texts and habits of one language. */
export interface DatePickerLocale {
  /** YYYY, then MMM (the month's name), MM or M, then DD or D, in any order and with any characters between them. */
  dateFormat: string;
  dayLabels: Record<string, string>;
  monthLabels: Record<number, string>;
  monthLabelsFull: Record<number, string>;
  firstDayOfWeek: string;
  /** What the empty field asks for while the user is in it. */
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

/** Everything that a calendar can be told; the form's own options ride along. */
export interface DatePickerOptions extends CalendarOptions, DatePickerLocale {
  /** The month that an empty calendar opens with: "05.2026" or "2026-05". */
  defaultMonth?: string;
  showWeekNumbers: boolean;
  minYear: number;
  maxYear: number;
  disableWeekdays: string[];
  disableDateRanges: PickerDateRange[];
  /** The arrows stop at a month that holds no allowed day. */
  disableHeaderButtons: boolean;
  markCurrentMonth: boolean;
  markCurrentYear: boolean;
  markedDates: PickerMarkedDates[];
  markWeekends: PickerMark | null;
  sunHighlight: boolean;
  satHighlight: boolean;
  highlightDates: CalendarDay[];
  /** The calendar stands open in the page. */
  inline: boolean;
  allowSelectionOnlyInCurrentMonth: boolean;
  allowDeselectDate: boolean;
  componentDisabled: boolean;
  showInputField: boolean;
  showDecreaseDateBtn: boolean;
  showIncreaseDateBtn: boolean;
}

/** What a calendar does unless it is told otherwise; the texts come from its language. */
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

/** How a field of months writes them. */
export const monthMask = { dateFormat: 'MM.YYYY', kwMask: { mask: '99.9999', emitOnComplete: true } };
