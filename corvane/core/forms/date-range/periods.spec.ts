/*
 * Checks the date code of this folder together with the date and period fields built on it:
 * presets, cutting to limits, typed bounds, calendar cells and closed days. Tests that depend on
 * today set a fake clock first, because presets and default limits read the time when they are
 * called. Dates are mostly compared as short texts, which show at once whether a period ends at
 * midnight or at the end of its day.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/ru';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { checkDay } from 'corvane/core/utils/check-day';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { getDatepickerDefaults, getDefaultDateRangePickerOptions } from './date-picker-defaults';
import { DateRangeFormControlViewModel } from './date-range-form-control.view-model';
import { DateRangeFormViewModel } from './date-range-form.view-model';
import { DateRangeFormViewModel as TypedBounds } from './date-range-calendar-form.view-model';
import { getDatepickerDefaults as getRangePresets } from './date-range-picker-default-ranges';
import { getLastHalfYear } from './get-last-half-year';
import { MonthViewModel } from './month.view-model';
import { MyDateModel } from './my-date.model';
import { workingDatesValidator } from './working-dates-validator';

/**
 * Seconds are left out, so the last moment of a day reads 23:59; a missing date gives an empty
 * text.
 */
const write = (date?: Date | null) => (date ? dayjs(date).format('DD.MM.YY HH:mm') : '');
const writeAll = (...dates: (Date | undefined | null)[]) => dates.map(write).join(' – ');

describe('preset periods', () => {
  // setSystemTime needs the fake timers, and the real ones must come back so that later tests
  // don't run on a frozen date.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // The first two days lie in the first half of 2024, so the answer is the second half of 2023.
  // The last two give January to June 2024: even on 31 December the running half doesn't count as
  // finished.
  it.each([
    ['2024-02-15', '01.07.23 00:00 – 31.12.23 23:59'],
    ['2024-04-01', '01.07.23 00:00 – 31.12.23 23:59'],
    ['2024-08-15', '01.01.24 00:00 – 30.06.24 23:59'],
    ['2024-12-31', '01.01.24 00:00 – 30.06.24 23:59'],
  ])('take on %s the last finished half-year', (today, expected) => {
    // Noon keeps the day clear of midnight, where a time zone could shift it.
    vi.setSystemTime(`${today}T12:00`);
    const { start, end } = getLastHalfYear();
    expect(writeAll(start, end)).toBe(expected);
  });

  it('count months back to the last day of a shorter month', () => {
    vi.setSystemTime('2023-05-31T14:05+03:00');
    // 31 May less three months would be 31 February, so the day drops to the 28th, while 14:05
    // stays at both ends.
    expect(writeAll(...getDatepickerDefaults().quarter.value.dates)).toBe('28.02.23 14:05 – 31.05.23 14:05');
    // In January the last month, quarter and year all end on 31 December 2023 and differ in their
    // starts alone, so a mistake in the step back over the new year shows.
    vi.setSystemTime('2024-01-10T10:00');
    const { last_month, last_quarter, last_year } = getDatepickerDefaults();
    expect([last_month, last_quarter, last_year].map(({ value }) => writeAll(value.start, value.end))).toEqual([
      '01.12.23 00:00 – 31.12.23 23:59',
      '01.10.23 00:00 – 31.12.23 23:59',
      '01.01.23 00:00 – 31.12.23 23:59',
    ]);
    expect(getDefaultDateRangePickerOptions().preDefinedRanges.map(({ name }) => name)).toEqual(['Месяц', 'Квартал', 'Полгода', 'Год']);
  });

  it('run from the first day of the present period to today', () => {
    // Sunday is the hard case for the week: it must reach back six days to Monday 26 August
    // instead of starting anew.
    vi.setSystemTime('2024-09-01T10:00'); // a Sunday
    const periods = Object.values(getRangePresets()).map(
      ({ value }) => `${dayjs(value.start).format('DD.MM')}-${dayjs(value.end).format('DD.MM')}`,
    );
    // The rows follow the order of the keys in the presets object. Quarter and half-year both
    // start on 1 July: September is month 8, and 8 % 3 takes two months off, while the half-year
    // adds six months to January.
    expect(periods).toEqual([
      '01.09-01.09',
      '31.08-31.08',
      '26.08-01.09',
      '01.09-01.09',
      '01.09-30.09',
      '01.07-01.09',
      '01.07-01.09',
      '01.01-01.09',
    ]);
    // The model has its own way to the current quarter, which must agree with the preset's start.
    expect(DateRangeModel.getCurrentQuarter()).toMatchObject({ From: new Date(2024, 6, 1), Type: 'quarter' });
  });
});

describe('a period field', () => {
  const march = (from: number, to: number) => new DateRangeModel({ from: new Date(2024, 2, from), to: new Date(2024, 2, to) });

  // The rows cut the first day, the last day, and both. A limit brings its own time, hence 12:00
  // in the second row. In the third the limit lies before the whole period, so the first day
  // follows the last one down to 10 March.
  it.each([
    [march(1, 31), { minDate: new Date(2024, 2, 10) }, '10.03.24 00:00 – 31.03.24 23:59'],
    [march(1, 31), { maxDate: new Date(2024, 2, 15, 12) }, '01.03.24 00:00 – 15.03.24 12:00'],
    [march(20, 31), { maxDate: new Date(2024, 2, 10) }, '10.03.24 00:00 – 10.03.24 00:00'],
  ])('cuts its first period to the allowed days, in the object of the caller', (period, options, expected) => {
    const control = new DateRangeFormControlViewModel('DateRange', period, options);
    // toBe compares identity: the field must hold the caller's object, not a copy.
    expect(control.getValue()).toBe(period);
    expect(writeAll(period.From, period.To)).toBe(expected);
    // Replacing one option must keep the limit given earlier and the default format.
    control.replaceOptions({ hideCustomRange: true });
    expect(control.Options).toMatchObject({ ...options, hideCustomRange: true, format: 'DD.MM.YYYY' });
  });

  it('gives the last day of its form as a whole', () => {
    // The undefined first limit takes the constructor's default, 1 February 2016; a fixed last
    // limit keeps the bank's clock out of the test.
    const form = new DateRangeFormViewModel(undefined, new Date(2024, 2, 15));
    const period = march(1, 2);
    // Set to 10:00 after the model is made, so the 23:59 expected below has to come from toModel.
    period.To = new Date(2024, 2, 15, 10);
    expect(writeAll(form.toModel().From, form.toModel().To)).toBe('01.02.16 00:00 – 15.03.24 23:59');
    form.setFormValue('DateRange', period);
    expect(form.toModel()).toBe(period);
    expect(write(period.To)).toBe('15.03.24 23:59');
  });

  // The period before typing is 1 to 10 December. In the first row just the first day is typed and
  // passes the last, so the last is emptied. In the next two a typed last day lies before the
  // first, so they swap. "12.12" doesn't fit the format, and both former dates return. The last
  // row is in order and stays.
  it.each([
    ['31.12.2024', '10.12.2024', '31.12.2024', ''],
    ['01.12.2024', '05.11.2024', '05.11.2024', '01.12.2024'],
    ['05.12.2024', '03.12.2024', '03.12.2024', '05.12.2024'],
    ['12.12', '12.12', '01.12.2024', '10.12.2024'],
    ['02.12.2024', '31.12.2024', '02.12.2024', '31.12.2024'],
  ])('takes over the typed bounds %s and %s as %s and %s', (typedFrom, typedTo, from, to) => {
    // TypedBounds is the class with the two text fields; its own name is the same as that of the
    // form tested above.
    const bounds = new TypedBounds('DD.MM.YYYY');
    const changes = vi.fn();
    bounds.OnChange.subscribe(changes);
    bounds.setData(new DateRangeModel({ from: new Date(2024, 11, 1), to: new Date(2024, 11, 10) }));
    bounds.Form.setValue({ from: typedFrom, to: typedTo });
    bounds.onBlur();
    expect(bounds.Form.value).toEqual({ from, to });
    // setData writes to the form without emitting on OnChange, so the one call comes from onBlur.
    expect(changes).toHaveBeenCalledTimes(1);
  });
});

describe('the calendar', () => {
  // The locale sets both the month names and the first day of the week, Monday in Russian. It is
  // global to dayjs, so it is put back afterwards.
  beforeEach(() => dayjs.locale('ru'));
  afterEach(() => dayjs.locale('en'));

  // Months count from 0. February 2021 starts on a Monday and has 28 days, so it fills four rows
  // without blanks. December 2024 starts on a Sunday and ends on a Tuesday, which takes six rows
  // with 6 blanks before and 5 after.
  it.each([
    [2021, 1, 4, 0, 0, 'февраль 2021'],
    [2024, 11, 6, 6, 5, 'декабрь 2024'],
  ])('draws month %s-%s in whole weeks', (year, month, weeks, blankBefore, blankAfter, title) => {
    const model = new MonthViewModel(new Date(year, month, 15));
    const blanks = (index: number) => model.Weeks[index].Days.filter(({ Day }) => !Day).length;
    expect([model.Title, model.Weeks.length, blanks(0), blanks(weeks - 1)]).toEqual([title, weeks, blankBefore, blankAfter]);
  });

  it('marks the days by the limits and the chosen period', () => {
    const day = (date: number, hour = 0) => new Date(2024, 2, date, hour);
    // The limit is at 15:00 and the cell of the 10th at midnight, yet that day must stay open,
    // since days are compared without their time.
    const month = new MonthViewModel(day(1), { min: day(10, 15), from: day(12), to: day(13, 23) });
    // Blank cells have no Day, so a number finds one cell at most.
    const marks = (date: number) => month.Weeks.flatMap(({ Days }) => Days).find(({ Day }) => Day?.getDate() === date);
    expect([9, 10].map((date) => marks(date)?.Disabled)).toEqual([true, false]);
    expect(marks(12)).toMatchObject({ StartDay: true, EndDay: false, Active: true });
    expect(marks(13)).toMatchObject({ StartDay: false, EndDay: true, Active: true });
    // A state without a last day: the start keeps its mark, but no day counts as inside a period.
    month.updateModel({ from: day(12) });
    expect(marks(12)).toMatchObject({ StartDay: true, Active: false });
  });
});

describe('a date field', () => {
  it('follows the day with its limits, and with its value until somebody sets another', () => {
    // Just Date is faked; timers keep running for real.
    vi.useFakeTimers({ now: new Date('2026-05-11T12:00:00Z'), toFake: ['Date'] });
    checkDay();
    const create = () => new DateFormControlViewModel('Date', getBankToday, { maxDate: getBankToday });
    // Five equal fields, whose default value and maxDate are both functions that give the bank's
    // today.
    const [untouched, readBack, putBack, stored, late] = [create(), create(), create(), create(), create()];
    // Writing back the value just read doesn't count as a choice, so this field must still move on
    // with the day.
    readBack.setValue(readBack.getValue());
    const today = getBankToday();
    // Another day comes in between, so today's date is now a choice and must stay on the 11th.
    putBack.Control.setValue({ jsdate: new Date(2026, 4, 5) });
    putBack.Control.setValue({ jsdate: today });
    // A separate Date for the same day is a choice too.
    stored.setValue(new Date(2026, 4, 11));
    // Tomorrow is past the maxDate, so the field is invalid until the day changes.
    late.setValue(new Date(2026, 4, 12));
    expect(late.Control.valid).toBe(false);

    // Half past nine in the evening UTC, when the bank's day is expected to be 12 May already.
    vi.setSystemTime('2026-05-11T21:30:00Z');
    checkDay();
    const days = [untouched, readBack, putBack, stored].map((field) => field.getValue().getDate());
    expect(days).toEqual([12, 12, 11, 11]);
    // The calendar bars days from the one after the limit: with a maxDate of the 12th that is the
    // 13th. The value refused before is now allowed.
    expect([untouched.options.disableSince?.day, late.Control.valid]).toEqual([13, true]);
    vi.useRealTimers();
  });

  it('gives the date of what the calendar wrote and bars the days outside its limits', () => {
    const control = new DateFormControlViewModel('Date', null, { minDate: new Date(2024, 2, 1), maxDate: new Date(2024, 11, 31) });
    // The limits themselves stay open, so the barred days begin next to them: 29 February, as 2024
    // is a leap year, and 1 January 2025. These records count months from 1, unlike Date.
    expect(control.options).toMatchObject({
      disableUntil: { year: 2024, month: 2, day: 29 },
      disableSince: { year: 2025, month: 1, day: 1 },
    });
    const jsdate = new Date(2024, 4, 5);
    control.Control.setValue({ jsdate, formatted: '05.05.2024' });
    expect(control.getValue()).toBe(jsdate);
    // A null limit lifts the bar, while leaving the option out would keep it.
    control.replaceOptions({ maxDate: null });
    expect(control.options.disableSince).toBeUndefined();
  });

  // 1 March 2025 is a Saturday that the working list opens; 8 January is a Wednesday closed by its
  // list alone. Without a text of its own the validator uses the default wording.
  it.each([
    ['a listed working Saturday', [2025, 2, 1], true, undefined, null],
    ['a holiday', [2025, 0, 8], true, undefined, '08.01.2025 является выходным днем'],
    ['a Sunday', [2025, 2, 2], true, 'недоступно', '02.03.2025 недоступно'],
    ['a Sunday where weekends are open', [2025, 2, 2], false, undefined, null],
  ])('judges %s', (_, [year, month, day], weekends, text, message) => {
    const validate = workingDatesValidator(['2025-03-01'], ['2025-01-08'], weekends, text);
    const control = new DateFormControlViewModel('Date').Control;
    const date = new Date(year, month, day);
    // Both shapes that a control may hold must be judged alike: the calendar's record and a plain
    // date.
    for (const value of [{ jsdate: date }, date]) {
      control.setValue(value);
      expect(validate(control)).toEqual(message && { workingDates: { message } });
    }
  });

  // Month 11 of a Date and "12" in a text must both give 12, and rawDate keeps what was passed in.
  it.each([['2025-12-31'], [new Date(2025, 11, 31)]])('reads %s as a day of the calendar', (date) => {
    expect(new MyDateModel(date)).toMatchObject({ year: 2025, month: 12, day: 31, rawDate: date });
  });
});
