/*
 * Pins down how `DateRangeModel` builds, compares, prints and splits ranges of calendar days. The
 * helpers make dates at ten in the morning local time and turn ranges into titles, so most cases
 * compare plain texts. Cases that depend on today replace the clock, and the hook after each test
 * restores it. Many dates lie around the end of February 2024, a leap year, where month arithmetic
 * goes wrong most easily.
 */
import { DateRangeModel } from './date-range.model';

/**
 * A text with a time but no zone is read as local time. Ten o'clock differs from both ends of the
 * day, so a change of the hour shows up in the comparisons.
 */
const day = (text: string) => new Date(`${text}T10:00`);
const range = (from: string, to: string) => new DateRangeModel({ from: day(from), to: day(to) });
const titles = (ranges: DateRangeModel[]) => ranges.map((item) => item.toTitleString(false));

describe('DateRangeModel', () => {
  afterEach(() => vi.useRealTimers());

  // `From` keeps its ten o'clock, while `To` moves to 23:59:59.999. Both come from the same
  // `Date`, which must not be changed on the way.
  it('ends with the last moment of its day and leaves its input alone', () => {
    const moment = day('2024-03-05');
    const { From, To } = new DateRangeModel({ from: moment, to: moment });
    expect([From, To]).toEqual([day('2024-03-05'), new Date(2024, 2, 5, 23, 59, 59, 999)]);
    expect(moment).toEqual(day('2024-03-05'));
  });

  it('comes back from a saved filter', () => {
    // JSON turns the dates into texts, so the constructor has to accept those as well as `Date`
    // objects.
    const saved = JSON.parse(JSON.stringify(range('2024-03-01', '2024-03-05')));
    expect(new DateRangeModel({ from: saved.From, to: saved.To })).toEqual(range('2024-03-01', '2024-03-05'));
  });

  it.each([
    ['2025-01-15', '15.12.2024 - 15.01.2025'],
    ['2024-03-31', '29.02.2024 - 31.03.2024'],
  ])('reaches a month back from %s', (today, expected) => {
    // Only `Date` is replaced; real timers go on working. A month back from 31 March has no 31st
    // to land on, so it stops at 29 February.
    vi.useFakeTimers({ toFake: ['Date'], now: day(today) });
    expect(DateRangeModel.getLastMonth().toTitleString(false)).toBe(expected);
    expect(DateRangeModel.getLastMonth().From?.getHours()).toBe(0);
  });

  it('finds the months around a date', () => {
    expect(titles([DateRangeModel.getNextMonthByDate(day('2024-01-31')), DateRangeModel.getPrevMonthByDate(day('2024-03-31'))])).toEqual([
      '29.02.2024 - 29.02.2024',
      '01.02.2024 - 29.02.2024',
    ]);
  });

  it('has the current periods of the date picker', () => {
    vi.useFakeTimers({ toFake: ['Date'], now: day('2024-05-15') });
    const { getCurrentDay, getCurrentFullMonth, getCurrentHalfYear } = DateRangeModel;
    // Taken out of the class, the static methods lose their `this`, so `call` gives it back.
    const periods = [getCurrentDay, getCurrentFullMonth, getCurrentHalfYear].map((get) => get.call(DateRangeModel));
    expect(titles(periods.slice(0, 2))).toEqual(['15.05.2024 - 15.05.2024', '01.05.2024 - 31.05.2024']);
    expect(periods[2].From).toEqual(new Date(2024, 0, 1));
  });

  it('shows an open end', () => {
    expect(new DateRangeModel().toTitleString()).toBe('...- ...');
    expect(new DateRangeModel({ from: day('2024-03-01') }).toTitleString()).toBe('01.03.2024- ...');
    expect(new DateRangeModel({ to: day('2024-03-01') }).toTitleString()).toBe('... - 01.03.2024');
  });

  it('compares and contains by calendar day', () => {
    const march = range('2024-03-01', '2024-03-31');
    // One range starts at 10:00 and the other at midnight of the same day, yet they count as
    // equal.
    expect(DateRangeModel.compareDatesRenge(march, new DateRangeModel({ from: new Date(2024, 2, 1), to: march.To }))).toBe(true);
    expect(DateRangeModel.compareDatesRenge(march, range('2024-03-01', '2024-03-30'))).toBe(false);
    // Midnight on 1 March is earlier than the range's own start at 10:00 but still belongs to it.
    // Another range must fit in whole: one that runs on to 1 April does not.
    expect([march.isInRange(new Date(2024, 2, 1)), march.isInRange(new Date(2024, 3, 1))]).toEqual([true, false]);
    expect([march.isInRange(march), march.isInRange(range('2024-03-05', '2024-04-01'))]).toEqual([true, false]);
  });

  it('gives each day, the first one always', () => {
    expect(titles(range('2024-02-28', '2024-03-01').getDailyRanges())).toEqual([
      '28.02.2024 - 28.02.2024',
      '29.02.2024 - 29.02.2024',
      '01.03.2024 - 01.03.2024',
    ]);
    // Even a range whose end lies before its start gives one day.
    expect(range('2024-03-05', '2024-03-01').getDailyRanges()).toHaveLength(1);
  });

  // By default the date opens the second part, so 10 March gives 1–9 and 10–31; with `true` it
  // closes the first, giving 1–10 and 11–31. A date outside the range throws.
  it('splits at a date, which falls to the side that the caller names', () => {
    const march = range('2024-03-01', '2024-03-31');
    expect(titles(march.splitByDate(day('2024-03-10')))).toEqual(['01.03.2024 - 09.03.2024', '10.03.2024 - 31.03.2024']);
    expect(titles(march.splitByDate(day('2024-03-10'), true))).toEqual(['01.03.2024 - 10.03.2024', '11.03.2024 - 31.03.2024']);
    expect(() => march.splitByDate(day('2024-04-01'))).toThrow('Дата не входит в текущий диапазон');
  });

  // The length is added to the start of a piece: 1 January plus 30 days is 31 January, so a piece
  // covers 31 calendar days. The next starts a day later, on 1 February, and ends on 2 March. With
  // `includeLeft` it starts on the shared day, 31 January, and ends on 1 March. A single day left
  // over becomes a piece of its own.
  it.each([
    ['2024-01-01', '2024-03-15', false, ['01.01.2024 - 31.01.2024', '01.02.2024 - 02.03.2024', '03.03.2024 - 15.03.2024']],
    ['2024-01-01', '2024-03-15', true, ['01.01.2024 - 31.01.2024', '31.01.2024 - 01.03.2024', '01.03.2024 - 15.03.2024']],
    ['2024-01-01', '2024-02-01', false, ['01.01.2024 - 31.01.2024', '01.02.2024 - 01.02.2024']],
    ['2024-01-01', '2024-01-31', false, ['01.01.2024 - 31.01.2024']],
  ])('cuts %s to %s into pieces', (from, to, includeLeft, expected) => {
    expect(titles(range(from, to).splitDateRange(30, includeLeft))).toEqual(expected);
  });

  // A length of 0 adds no days to a start, yet the splitting must still come to an end.
  it('ends with any length of piece', () => expect(range('2024-01-01', '2024-01-04').splitDateRange(0)).toHaveLength(2));
});
