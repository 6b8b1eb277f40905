/*
 * Turns typed text into a date and answers questions about a single day: whether it may be chosen,
 * is marked or is highlighted. Typed text is split by the format's delimiters, each part becomes a
 * number or -1, and the result must be a real day that passes the disabling rules. Months run from
 * 1 to 12 here, and the shift to JavaScript's zero-based months is made where times are computed.
 * The service holds no state of its own, so its methods can be called in any order.
 */
import { Injectable } from '@angular/core';

import { CalendarDay } from 'corvane/form-controls/view-models/form-control.options';
import { emptyDate, PickerDate, PickerDateRange, PickerMark, PickerMarkedDates, PickerMonth } from './picker-date';

type Day = CalendarDay | null | undefined;
type Days = CalendarDay[] | null | undefined;

/** A part of a typed date, and the part of the format at the same position. */
export interface DatePart {
  value: string;
  format: string;
}

/**
 * The order must match `Date.getDay()`, where Sunday is 0, because the index of a code is compared
 * with that number.
 */
const weekDays = ['su', 'mo', 'tu', 'we', 'th', 'fr', 'sa'];
/**
 * Stands in for a part that the format lacks. Its empty value isn't a number, so it is read as -1
 * and the date is refused.
 */
const noPart: DatePart = { value: '', format: '' };

/** The calendar's rules: which text is a date and which day may be chosen. */
@Injectable()
export class UtilService {
  /** The typed date, or the empty date when the text isn't a date or the day can't be chosen. */
  isDateValid(
    dateStr: string,
    dateFormat: string,
    minYear: number,
    maxYear: number,
    disableUntil?: Day,
    disableSince?: Day,
    disableWeekends?: boolean,
    disableWeekDays?: string[] | null,
    disableDays?: Days,
    disableDateRanges?: PickerDateRange[] | null,
    monthLabels: Record<number, string> = {},
    enableDays?: Days,
  ): PickerDate {
    const parts = this.getDateValue(dateStr, dateFormat, this.getDateFormatDelimeters(dateFormat));
    const year = this.getNumberByValue(parts.year);
    const day = this.getNumberByValue(parts.day);
    const month = dateFormat.includes('MMM')
      ? this.getMonthNumberByMonthName(parts.month, monthLabels)
      : this.getNumberByValue(parts.month);

    // An unreadable part arrives as -1 and is refused here or on the next line. The month must be
    // checked first, since the length of the month is computed from it. Each refusal returns a
    // copy, so a caller that changes the result doesn't alter the shared empty date.
    if (year < 0 || year < minYear || year > maxYear || month < 1 || month > 12) return { ...emptyDate };
    // Day 0 of the next month is the last day of this one. As `month` counts from 1, it already
    // points to the next month: for February 2026, `new Date(2026, 2, 0)` is 28 February, so
    // "30.02.2026" is refused.
    if (day < 1 || day > new Date(year, month, 0).getDate()) return { ...emptyDate };

    const date = { year, month, day };
    const isDisabled = this.isDisabledDay(
      date,
      minYear,
      maxYear,
      disableUntil,
      disableSince,
      disableWeekends,
      disableWeekDays,
      disableDays,
      disableDateRanges,
      enableDays,
    );
    return isDisabled ? { ...emptyDate } : date;
  }

  getDateValue(dateStr: string, dateFormat: string, delimeters: string[]): Record<'year' | 'month' | 'day', DatePart> {
    const cut = (text: string) => delimeters.reduce((pieces, sign) => pieces.flatMap((piece) => piece.split(sign)), [text]);
    const values = cut(dateStr);
    // Parts are paired by position: "07.05.2026" with "DD.MM.YYYY" gives 07 for DD, 05 for MM and
    // 2026 for YYYY. When the text has fewer pieces than the format, the rest get an empty value.
    const parts = cut(dateFormat).map((format, index) => ({ format, value: values[index] ?? '' }));
    const find = (token: string) => parts.find(({ format }) => format.includes(token)) ?? noPart;
    return { year: find('YYYY'), month: find('M'), day: find('D') };
  }

  /** -1 when the part isn't written as the format asks. */
  getNumberByValue({ value, format }: DatePart): number {
    if (!/^\d+$/.test(value)) return -1;
    const number = Number(value);
    // A one-letter format allows no leading zero: for "D", "5" and "12" pass, but "05" doesn't. A
    // two-letter format is looser and takes both "5" and "05".
    if (format.length === 1 && value.length !== (number < 10 ? 1 : 2)) return -1;
    if (format.length === 2 && value.length > 2) return -1;
    return number;
  }

  getMonthNumberByMonthName({ value }: DatePart, monthLabels: Record<number, string>): number {
    // Names are compared without regard to case. An unknown name, or a missing set of labels,
    // gives -1, which the range check for months refuses.
    const month = Object.keys(monthLabels).find((number) => monthLabels[Number(number)].toLowerCase() === value.toLowerCase());
    return month ? Number(month) : -1;
  }

  /** The characters that separate the parts of a format. */
  getDateFormatDelimeters(dateFormat: string): string[] {
    // `match` returns null for a format without separators, and a Set made from null is empty, so
    // the text then stays in one piece.
    return [...new Set(dateFormat.match(/[^YMD]/g))];
  }

  isDisabledDay(
    date: PickerDate,
    minYear: number,
    maxYear: number,
    disableUntil?: Day,
    disableSince?: Day,
    disableWeekends?: boolean,
    disableWeekDays?: string[] | null,
    disableDays?: Days,
    disableDateRanges?: PickerDateRange[] | null,
    enableDays?: Days,
  ): boolean {
    // Must come first: an enabled day wins over all the rules below, including the limits and the
    // disabled weekdays.
    if (enableDays?.some((day) => this.isSameDate(day, date))) return false;
    // The calendar also shows days beside the first and the last allowed month.
    if ((date.year < minYear && date.month === 12) || (date.year > maxYear && date.month === 1)) return true;
    if (this.isMonthDisabledByDisableUntil(date, disableUntil) || this.isMonthDisabledByDisableSince(date, disableSince)) return true;

    const weekDay = this.getDayNumber(date);
    if (disableWeekends && (weekDay === 0 || weekDay === 6)) return true;
    if (disableWeekDays?.some((code) => this.getWeekdayIndex(code) === weekDay)) return true;
    if (disableDays?.some((day) => this.isSameDate(day, date))) return true;

    const time = this.getTimeInMilliseconds(date);
    // Both ends belong to the range. A range with an unset end disables nothing, so the ends are
    // checked before their times are compared.
    return !!disableDateRanges?.some(
      ({ begin, end }) =>
        this.isInitializedDate(begin) &&
        this.isInitializedDate(end) &&
        time >= this.getTimeInMilliseconds(begin) &&
        time <= this.getTimeInMilliseconds(end),
    );
  }

  /** With the last day of a month: whether the limit disables the whole month. */
  isMonthDisabledByDisableUntil(date: PickerDate, disableUntil?: Day): boolean {
    // The limit itself is disabled too: with 10 May as the limit, 10 May is disabled and 11 May
    // isn't. An unset limit disables nothing.
    return this.isInitializedDate(disableUntil) && this.getTimeInMilliseconds(date) <= this.getTimeInMilliseconds(disableUntil);
  }

  /** With the first day of a month: whether the limit disables the whole month. */
  isMonthDisabledByDisableSince(date: PickerDate, disableSince?: Day): boolean {
    return this.isInitializedDate(disableSince) && this.getTimeInMilliseconds(date) >= this.getTimeInMilliseconds(disableSince);
  }

  isMarkedDate(date: PickerDate, markedDates?: PickerMarkedDates[] | null, markWeekends?: PickerMark | null): PickerMark {
    // The first group that holds the day gives the color, and a group wins over the weekend mark.
    const group = markedDates?.find(({ dates }) => dates.some((day) => this.isSameDate(day, date)));
    if (group) return { marked: true, color: group.color };
    const weekDay = this.getDayNumber(date);
    const isWeekend = weekDay === 0 || weekDay === 6;
    return markWeekends?.marked && isWeekend ? { marked: true, color: markWeekends.color } : { marked: false, color: '' };
  }

  isHighlightedDate(date: PickerDate, sunHighlight?: boolean, satHighlight?: boolean, highlightDates?: Days): boolean {
    const weekDay = this.getDayNumber(date);
    return (
      (!!sunHighlight && weekDay === 0) || (!!satHighlight && weekDay === 6) || !!highlightDates?.some((day) => this.isSameDate(day, date))
    );
  }

  formatDate({ year, month, day }: PickerDate, dateFormat: string, monthLabels: Record<number, string>): string {
    const texts: Record<string, string> = {
      YYYY: String(year),
      MMM: monthLabels[month] ?? '',
      MM: this.preZero(month),
      M: String(month),
      DD: this.preZero(day),
      D: String(day),
    };
    // Longer tokens come first, or "MMM" would be read as three times "M". One pass over the
    // format also keeps letters of an inserted month name from being replaced in their turn.
    return dateFormat.replace(/YYYY|MMM|MM|M|DD|D/g, (token) => texts[token]);
  }

  /** Reads "05.2026" and "2026-05". */
  parseDefaultMonth(monthString: string): PickerMonth {
    const delimeter = /\D/.exec(monthString)?.[0];
    const [first, second] = delimeter ? monthString.split(delimeter) : [];
    // A first piece of two digits is the month, otherwise the second piece is. Without a delimiter
    // both are missing and become 0.
    const [month, year] = first?.length === 2 ? [first, second] : [second, first];
    return { monthTxt: '', monthNbr: Number(month) || 0, year: Number(year) || 0 };
  }

  getTimeInMilliseconds({ year = 0, month = 0, day = 0 }: CalendarDay): number {
    // Midnight in local time, so that comparing two results compares whole days.
    return new Date(year, month - 1, day).getTime();
  }

  isInitializedDate(date: Day): date is PickerDate {
    // Zero counts as unset, just like a missing field.
    return !!date?.year && !!date.month && !!date.day;
  }

  isSameDate(first: CalendarDay, second: CalendarDay): boolean {
    return first.year === second.year && first.month === second.month && first.day === second.day;
  }

  getWeekDays(): string[] {
    // Hands out the shared array itself. A caller that changed it would also change how weekday
    // codes are looked up.
    return weekDays;
  }

  /** 0 is Sunday. */
  getDayNumber(date: PickerDate): number {
    return new Date(this.getTimeInMilliseconds(date)).getDay();
  }

  getWeekdayIndex(code: string): number {
    // An unknown code, or one in capitals, gives -1. That equals no weekday, so such a code
    // disables nothing.
    return weekDays.indexOf(code);
  }

  preZero(value: number): string {
    return String(value).padStart(2, '0');
  }
}
