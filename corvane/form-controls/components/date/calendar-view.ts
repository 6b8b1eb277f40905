/*
 * Holds the state behind a calendar and rebuilds it whenever the visible month changes. The
 * visible month is stored first and the grid of days is made from it; the choosers for months and
 * years take their cells from the same value. The options must be set and the week header built
 * before the first grid, which needs the limits of the former and the column offset of the latter.
 * The flags for the arrows are shared by the day view and the year view, so each recalculates them
 * for itself.
 */
import { Directive } from '@angular/core';
import dayjs from 'dayjs';
import isoWeek from 'dayjs/plugin/isoWeek';

import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DatePickerOptions } from './date-picker.options';
import { CellMonth, PickerDayCell, PickerMonthCell, PickerWeek, PickerYearCell } from './picker-cells';
import { emptyDate, PickerDate, PickerMonth } from './picker-date';
import { UtilService } from './util.service';

// `isoWeek()` exists on dayjs objects only after this call.
dayjs.extend(isoWeek);

/**
 * Six rows fit the longest case: 6 days of the month before plus 31 days make 37, more than five
 * rows hold.
 */
const shownWeeks = 6;
const yearsInRow = 4;
const shownYears = 16;

/** What the calendar shows: the days of a month, the months of a year or sixteen years. It also knows which of them can be chosen. */
@Directive()
export abstract class CalendarView {
  /**
   * Has no initial value, so it must be assigned before a method builds cells or checks limits.
   */
  opts!: DatePickerOptions;
  /**
   * A copy, so that a change to this date can't alter the shared `emptyDate`.
   */
  selectedDate: PickerDate = { ...emptyDate };
  visibleMonth: PickerMonth = { monthTxt: '', monthNbr: 0, year: 0 };
  /** The month that the calendar shows while no date is chosen. */
  selectedMonth: PickerMonth = { monthTxt: '', monthNbr: 0, year: 0 };

  weekDays: string[] = [];
  dates: PickerWeek[] = [];
  months: PickerMonthCell[][] = [];
  years: PickerYearCell[][] = [];

  selectMonth = false;
  selectYear = false;

  /**
   * In the day view the year flags stand for a step of one year; `generateYears` overwrites them
   * with those for a step of sixteen.
   */
  prevMonthDisabled = false;
  nextMonthDisabled = false;
  prevYearDisabled = false;
  nextYearDisabled = false;
  prevYearsDisabled = false;
  nextYearsDisabled = false;

  /** The position of the week's first day among the day codes; -1 for an unknown code. */
  dayIdx = 0;

  constructor(protected readonly utilService: UtilService) {}

  /**
   * 0 until the years have been generated for the first time.
   */
  get YearStart(): number {
    return this.years[0]?.[0].year ?? 0;
  }

  get YearEnd(): number {
    return this.years.at(-1)?.at(-1)?.year ?? 0;
  }

  /** The day that gets the focus by the Tab key. The arrow keys move on from it. */
  get tabDay(): PickerDate {
    const { monthNbr: month, year } = this.visibleMonth;
    const isShown = (date: PickerDate) => date.month === month && date.year === year;
    // The order matters: a selected day in the visible month wins over today, and the 1st is used
    // when neither is in that month.
    return [this.selectedDate, getToday()].find(isShown) ?? { year, month, day: 1 };
  }

  /**
   * A chosen date decides first, then the preset month, then today. The preset month is shown as
   * it is, while the other two are moved to a month within the limits.
   */
  setVisibleMonth(): void {
    const { selectedDate, selectedMonth } = this;
    const hasDate = this.utilService.isInitializedDate(selectedDate);
    if (!hasDate && selectedMonth.monthNbr && selectedMonth.year) return this.showMonth(selectedMonth.monthNbr, selectedMonth.year);
    const { month, year } = this.getNearestAllowed(hasDate ? selectedDate : getToday());
    this.showMonth(month, year);
  }

  onPrevMonth(): void {
    this.moveMonth(-1);
  }

  onNextMonth(): void {
    this.moveMonth(1);
  }

  onSelectMonthClicked(event: Event): void {
    event.stopPropagation();
    this.selectMonth = !this.selectMonth;
    this.selectYear = false;
    if (this.selectMonth) this.generateMonths();
  }

  onSelectYearClicked(event: Event): void {
    event.stopPropagation();
    this.selectYear = !this.selectYear;
    // For 2026 the page begins with 2022 and ends with 2037. Closing it calculates the arrows
    // again, because the year flags still describe steps of sixteen years.
    this.selectMonth = false;
    // The visible year goes into the second row.
    if (this.selectYear) this.generateYears(this.visibleMonth.year - yearsInRow);
    else this.setHeaderBtnDisabledState(this.visibleMonth.monthNbr, this.visibleMonth.year);
  }

  /**
   * Expects the first year of the present page: 2022 leads to 2006, with no year repeated or left
   * out.
   */
  onPrevYears(event: Event, year: number): void {
    event.stopPropagation();
    this.generateYears(year - shownYears);
  }

  onNextYears(event: Event, year: number): void {
    event.stopPropagation();
    this.generateYears(year + shownYears);
  }

  onMonthCellClicked(event: Event, cell: PickerMonthCell): void {
    event.stopPropagation();
    // The click is stopped even for a disabled cell, so it doesn't reach the elements around the
    // calendar.
    if (cell.disabled) return;
    this.selectMonth = false;
    this.showMonth(cell.nbr, this.visibleMonth.year);
    this.focusToSelector();
  }

  onYearCellClicked(event: Event, cell: PickerYearCell): void {
    event.stopPropagation();
    if (cell.disabled) return;
    this.selectYear = false;
    // The month stays the same and only the year changes. This must come before the months are
    // generated, since they read the year from `visibleMonth`.
    this.showMonth(this.visibleMonth.monthNbr, cell.year);
    this.updateYearMonthsState();
    this.focusToSelector();
  }

  /** Another year may have other disabled months. */
  updateYearMonthsState(): void {
    this.generateMonths();
  }

  resetMonthYearSelect(): void {
    this.selectMonth = false;
    this.selectYear = false;
  }

  /**
   * `visibleMonth` must already hold the same month, because `createDay` compares each day with it
   * to find those of neighbouring months.
   */
  generateCalendar(month: number, year: number): void {
    const firstDay = new Date(year, month - 1, 1).getDay();
    // The number of cells before the 1st. May 2026 begins on a Friday (5); with an offset of 1 for
    // Monday this gives (5 - 1 + 7) % 7 = 4, so the grid starts on 27 April. An unknown first day
    // counts as offset 0.
    const before = (firstDay - Math.max(this.dayIdx, 0) + 7) % 7;
    this.dates = Array.from({ length: shownWeeks }, (_, row) => {
      // `Date` carries days outside the month over: day -3 of May is 27 April, and day 32 is 1
      // June.
      const week = Array.from({ length: 7 }, (_, column) => this.createDay(new Date(year, month - 1, 1 - before + row * 7 + column)));
      return { week, weekNbr: this.showsWeekNumbers ? dayjs(toDate(week[0].dateObj)).isoWeek() : 0 };
    });
    this.setHeaderBtnDisabledState(month, year);
  }

  generateMonths(): void {
    const { year, monthNbr } = this.visibleMonth;
    const today = getToday();
    // The labels are keyed by month numbers from 1 to 12, hence the shift by one.
    const cells = Array.from({ length: 12 }, (_, index) => ({
      nbr: index + 1,
      name: this.opts.monthLabels[index + 1],
      currMonth: today.year === year && today.month === index + 1,
      selected: monthNbr === index + 1,
      disabled: this.isMonthDisabled(index + 1, year),
    }));
    this.months = toRows(cells);
  }

  /**
   * A year is judged by the visible month, because a click on it keeps that month. With May
   * visible and days disabled until 15.03.2024, 2023 is disabled and 2024 is not.
   */
  generateYears(start: number): void {
    const { minYear, maxYear } = this.opts;
    const { monthNbr, year: visibleYear } = this.visibleMonth;
    const cells = Array.from({ length: shownYears }, (_, index) => ({
      year: start + index,
      currYear: start + index === getToday().year,
      selected: start + index === visibleYear,
      disabled: start + index < minYear || start + index > maxYear || this.isMonthDisabled(monthNbr, start + index),
    }));
    this.years = toRows(cells);
    // The arrows turn whole pages here, so a side is closed once the page reaches the limit year
    // itself.
    this.prevYearDisabled = this.prevYearsDisabled = start <= minYear;
    this.nextYearDisabled = this.nextYearsDisabled = start + shownYears - 1 >= maxYear;
  }

  /**
   * The limit years always close the arrows. The limits by day do so only with
   * `disableHeaderButtons`, and then by looking at the month where the arrow would lead: 1 or 12
   * months away.
   */
  setHeaderBtnDisabledState(month: number, year: number): void {
    const { minYear, maxYear, disableHeaderButtons } = this.opts;
    const isOver = (monthsAway: number) => disableHeaderButtons && this.isMonthBehind(month + monthsAway, year, Math.sign(monthsAway));
    this.prevMonthDisabled = (month === 1 && year === minYear) || isOver(-1);
    this.prevYearDisabled = year - 1 < minYear || isOver(-12);
    this.nextMonthDisabled = (month === 12 && year === maxYear) || isOver(1);
    this.nextYearDisabled = year + 1 > maxYear || isOver(12);
  }

  protected get showsWeekNumbers(): boolean {
    // ISO weeks begin on Monday. With another first day a row would belong to two weeks and have
    // no single number.
    return this.opts.showWeekNumbers && this.opts.firstDayOfWeek === 'mo';
  }

  /**
   * Must run before the grid is generated, which takes its offset from `dayIdx`. The codes are
   * rotated, so a start on Saturday gives Saturday, Sunday, Monday and so on; an unknown code
   * leaves the header empty.
   */
  protected buildWeekHeader(): void {
    const codes = this.utilService.getWeekDays();
    this.dayIdx = codes.indexOf(this.opts.firstDayOfWeek);
    this.weekDays = this.dayIdx < 0 ? [] : codes.map((_, index) => this.opts.dayLabels[codes[(this.dayIdx + index) % 7]]);
  }

  /**
   * Stores the month before generating, since the cells are compared with the stored value.
   */
  protected showMonth(month: number, year: number): void {
    this.visibleMonth = { monthTxt: this.opts.monthLabelsFull[month], monthNbr: month, year };
    this.generateCalendar(month, year);
  }

  protected isDayDisabled(date: PickerDate): boolean {
    const { opts } = this;
    return this.utilService.isDisabledDay(
      date,
      opts.minYear,
      opts.maxYear,
      opts.disableUntil,
      opts.disableSince,
      opts.disableWeekends,
      opts.disableWeekdays,
      opts.disableDays,
      opts.disableDateRanges,
      opts.enableDays,
    );
  }

  /** The day that represents a month when only months can be chosen. */
  protected getFirstAllowedDay(month: number, year: number): PickerDate | undefined {
    // Day 0 of the following month is the last day of this one, which gives 29 for February 2028.
    // The result is undefined when the whole month is disabled.
    const days = Array.from({ length: new Date(year, month, 0).getDate() }, (_, index) => ({ year, month, day: index + 1 }));
    return days.find((day) => !this.isDayDisabled(day));
  }

  /** Moves the focus to the calendar when the focused cell has disappeared. */
  protected abstract focusToSelector(): void;

  private moveMonth(step: number): void {
    // Starting from the 1st avoids skipping a short month, and `Date` handles the turn of the
    // year: a step forward from December 2026 gives January 2027.
    const first = new Date(this.visibleMonth.year, this.visibleMonth.monthNbr - 1 + step, 1);
    this.showMonth(first.getMonth() + 1, first.getFullYear());
  }

  private createDay(day: Date): PickerDayCell {
    const { opts, utilService } = this;
    const dateObj = toPickerDate(day);
    // The distance in months, counted across years: from December 2026 to January 2027 it is 12 +
    // 1 - 12 = 1. Comparing the month numbers alone would put January before December.
    const months = (dateObj.year - this.visibleMonth.year) * 12 + dateObj.month - this.visibleMonth.monthNbr;
    return {
      dateObj,
      cmo: months < 0 ? CellMonth.prevMonthId : months > 0 ? CellMonth.nextMonthId : CellMonth.currMonthId,
      currDay: utilService.isSameDate(dateObj, getToday()),
      disabled: this.isDayDisabled(dateObj),
      highlight: utilService.isHighlightedDate(dateObj, opts.sunHighlight, opts.satHighlight, opts.highlightDates),
      markedDate: utilService.isMarkedDate(dateObj, opts.markedDates, opts.markWeekends),
    };
  }

  private isMonthDisabled(month: number, year: number): boolean {
    return this.isMonthBehind(month, year, -1) || this.isMonthBehind(month, year, 1);
  }

  /**
   * Whether a limit disables the whole month: the earliest day for `side` -1, the latest for 1. Months below 1 and above 12 belong to the
   * years before and after.
   */
  private isMonthBehind(month: number, year: number, side: number): boolean {
    // For the latest day the 1st of the month is tested, for the earliest its last day. If even
    // that day is beyond the limit, so is the rest of the month.
    if (side > 0) {
      return this.utilService.isMonthDisabledByDisableSince(toPickerDate(new Date(year, month - 1, 1)), this.opts.disableSince);
    }
    return this.utilService.isMonthDisabledByDisableUntil(toPickerDate(new Date(year, month, 0)), this.opts.disableUntil);
  }

  /** The nearest date that can be chosen, so that a calendar for birthdays doesn't open with a month that is disabled. */
  private getNearestAllowed(date: PickerDate): PickerDate {
    // Both limits are themselves disabled days, so the result is the day next to them: a limit
    // from 01.06.2010 on gives 31.05.2010. A date whose month is still partly open is returned
    // unchanged, even if the day itself is disabled.
    const { disableSince, disableUntil } = this.opts;
    const move = (day: PickerDate, step: number) => toPickerDate(new Date(day.year, day.month - 1, day.day + step));
    if (this.utilService.isInitializedDate(disableSince) && this.utilService.isMonthDisabledByDisableSince(date, disableSince)) {
      return move(disableSince, -1);
    }
    if (this.utilService.isInitializedDate(disableUntil) && this.utilService.isMonthDisabledByDisableUntil(date, disableUntil)) {
      return move(disableUntil, 1);
    }
    return date;
  }
}

export function getToday(): PickerDate {
  // The bank's clock decides what today is, not a direct reading of the device's.
  return toPickerDate(getBankNow());
}

export function toPickerDate(date: Date): PickerDate {
  return { year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() };
}

export function toDate({ year, month, day }: PickerDate): Date {
  // Midnight in local time, the counterpart of `toPickerDate`, which also reads local parts.
  return new Date(year, month - 1, day);
}

function toRows<T>(cells: T[]): T[][] {
  return Array.from({ length: Math.ceil(cells.length / 4) }, (_, row) => cells.slice(row * 4, row * 4 + 4));
}
