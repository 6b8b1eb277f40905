/*
 * Checks the date helpers with the clock held at noon on 5 March 2024 and the time zone set to
 * Moscow before each test. Both matter, as the helpers read the system clock for "today" and the
 * local zone for days and hours. Tests about other places set the zone again before they build or
 * read a date. The interface language comes from localStorage, so that is cleared after each test
 * as well.
 */
import dayjs from 'dayjs';

import {
  addMonth,
  dayDiff,
  getBankToday,
  getWeekNumber,
  isDateBetweenMinAndMax,
  isNotWorkingDay,
  isSameOrAfter,
  isSameOrBefore,
} from './calendar.utils';
import {
  dateToTimeString,
  formatDateOnlyString,
  formatDateString,
  formatDateStringOperation,
  formatDateTimeString,
  formatDateTostring,
  formatDateWithoutSpaces,
  formatMonthAndYearToShortString,
} from './date-format.utils';
import { convertToDateTime, parseDate, parseDateHuman, parseDateOnlyString, parseDateWithTime, readBankDate } from './date-parse.utils';
import { formatDaysToYears, formatMonthsToYearsName } from 'corvane/other-front-ends/core/utils/duration.utils';

const moscow = 'Europe/Moscow';
const newYork = 'America/New_York';
const invalid = new Date(NaN);

describe('dates', () => {
  beforeEach(() => {
    // The zone is set before the clock, because the noon below is built as local time. Only Date
    // is faked; timers keep running.
    vi.stubEnv('TZ', moscow);
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 2, 5, 12) });
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllEnvs();
    localStorage.clear();
  });

  // Moscow is at UTC+3, so its day changes at 21:00Z: 20:00Z is still the 24th there, though
  // Vladivostok already has the 25th. At 22:00Z New York still has the 24th and the bank the 25th.
  it.each([
    ['Asia/Vladivostok', '2026-12-24T20:00:00Z', '2026-12-24'],
    ['Asia/Vladivostok', '2026-12-24T21:00:00Z', '2026-12-25'],
    [newYork, '2026-12-24T22:00:00Z', '2026-12-25'],
  ])('counts the bank’s days in Moscow, also on a phone in %s', (zone, now, day) => {
    vi.stubEnv('TZ', zone);
    expect(formatDateOnlyString(getBankToday(new Date(now)), false)).toBe(day);
  });

  it('reads server texts as the moment or the clock time that they mean', () => {
    expect(parseDate('2024-03-05T10:00:00')).toEqual(new Date(2024, 2, 5, 10));
    // Without an offset the text counts as UTC here, so 10:00 becomes 13:00 in Moscow. The next
    // line keeps the clock time instead.
    expect(parseDate('2024-03-05T10:00:00', true)).toEqual(new Date(2024, 2, 5, 13));
    expect(parseDate('2024-03-05T10:00:00', true, true)).toEqual(new Date(2024, 2, 5, 10));
    // 22:30 UTC is 01:30 on the 6th in Moscow, and the day is cut after that shift. The 7 ms stay,
    // as only hours, minutes and seconds are set to zero.
    expect(parseDate('2024-03-05T22:30:15.007', true, false, true)).toEqual(new Date(2024, 2, 6, 0, 0, 0, 7));
    // With its offset the text would mean 08:00 in Moscow; dropping "+05:00" leaves the 10:00 that
    // it shows.
    expect(parseDate('2024-03-05T10:00:00+05:00', false, false, false, true)).toEqual(new Date(2024, 2, 5, 10));
    expect([parseDate(''), parseDate('вчера'), parseDate(invalid)]).toEqual([null, null, null]);
  });

  // Midnight UTC on the 9th is 19:00 on the 8th in New York, so a plain new Date would give the
  // wrong day there.
  it.each([moscow, newYork])('keeps the day that a text names, also in %s', (zone) => {
    vi.stubEnv('TZ', zone);
    expect(formatDateTostring('2024-03-09')).toBe('09.03.2024');
    expect(formatDateOnlyString('2024-03-09')).toBe('2024-03-09');
    expect(formatDateOnlyString(parseDate('2024-03-09'))).toBe('2024-03-09');
    expect(formatDateString('2024-03-09', false)).toBe('9 Марта');
  });

  // The full ISO texts are moments: 22:00Z is 01:00 of the next day in Moscow. The other forms are
  // matched strictly, so "5.3.2024" fails for its missing zeros and a day followed by a time fits
  // no form.
  it.each([
    ['31.12.2024', '2024-12-31 00:00'],
    ['2024/12/31', '2024-12-31 00:00'],
    ['2024-12-31T20:00:00Z', '2024-12-31 00:00'],
    ['2024-12-31T22:00:00Z', '2025-01-01 00:00'],
    ['31.02.2024', undefined],
    ['31.02.2024 10:00', undefined],
    ['5.3.2024', undefined],
    [undefined, undefined],
  ])('accepts %s as a typed day, or not', (text, expected) => expect(convertToDateTime(text)?.format('YYYY-MM-DD HH:mm')).toBe(expected));

  it('reads days and times that exist and no others', () => {
    expect(parseDateHuman('29.02.2024')).toEqual(new Date(2024, 1, 29));
    expect(parseDateWithTime('29.06.2017 12:12:12')).toEqual(new Date(2017, 5, 29, 12, 12, 12));
    expect(parseDateOnlyString('2024-03-05')).toEqual(new Date(2024, 2, 5));
    // 31 February rolls over into March and is found out by its month. Hour 24 needs its own
    // check, since the day is set after the hours and hides the rollover.
    expect([parseDateHuman('31.02.2019'), parseDateHuman(''), parseDateWithTime('29.06.2017 24:12:12'), parseDateOnlyString('5')]).toEqual(
      Array(4).fill(null),
    );
  });

  // A text that starts like "5.3.2026" is tried with seconds, then with ":00" added, then as a day
  // alone. Anything else is read as a server text.
  it.each([
    ['05.03.2026', new Date(2026, 2, 5)],
    ['5.3.2026', new Date(2026, 2, 5)],
    ['05.03.2026 14:30', new Date(2026, 2, 5, 14, 30)],
    ['05.03.2026 14:30:15', new Date(2026, 2, 5, 14, 30, 15)],
    ['2026-03-05T14:30:00', new Date(2026, 2, 5, 14, 30)],
    ['31.02.2026', null],
    ['скоро', null],
    ['', null],
    [undefined, null],
  ])('reads the bank’s “%s”', (text, date) => {
    expect(readBankDate(text)).toEqual(date);
  });

  it('writes days for the wire', () => {
    const midnight = new Date(2024, 2, 9);
    expect(formatDateOnlyString(midnight)).toBe('2024-03-09');
    // Midnight of the 9th in Moscow is 21:00 UTC on the 8th, so the UTC day is one less.
    expect(formatDateOnlyString(midnight, true, true)).toBe('2024-03-08');
    expect(formatDateOnlyString(dayjs(midnight), false)).toBe('2024-03-09');
    expect(formatDateWithoutSpaces(midnight)).toBe('20240309');
    expect(formatDateWithoutSpaces(midnight, true)).toBe('20240308');
    expect([
      formatDateOnlyString(null),
      formatDateOnlyString(invalid),
      formatDateWithoutSpaces(null),
      formatDateWithoutSpaces(invalid),
    ]).toEqual(Array(4).fill(''));
  });

  it('writes days and months for readers', () => {
    // The constructor would take 5 as 1905, hence setFullYear.
    const yearFive = new Date(2024, 2, 5);
    yearFive.setFullYear(5);
    expect(formatDateTostring(yearFive, true, true)).toBe('05.03.0005');
    expect(formatDateTostring('2024-03-05T10:00:00', false)).toBe('05.03');
    expect(formatDateTostring('что-то')).toBe('');
    expect(formatMonthAndYearToShortString('05.2024')).toBe('05.24');
    expect(formatMonthAndYearToShortString(new Date(2024, 4, 1))).toBe('05.24');
    // Five characters or fewer count as already short and come back unchanged.
    expect(formatMonthAndYearToShortString('05.24')).toBe('05.24');
  });

  it('names today and yesterday, in the language of the interface', () => {
    const [today, yesterday, newYear] = [new Date(2024, 2, 5, 9, 5), new Date(2024, 2, 4, 23), new Date(2000, 0, 1, 12)];

    expect([formatDateString(today), formatDateString(yesterday), formatDateString(newYear)]).toEqual([
      'Сегодня, 5 Марта',
      'вчера, 4 Марта',
      '1 Января 2000',
    ]);
    expect(formatDateString(yesterday, false, true)).toBe('4 Марта 2024');
    expect([formatDateStringOperation(today), formatDateStringOperation(today, false)]).toEqual(['Сегодня', '05.03.2024']);
    expect([formatDateTimeString(today), formatDateTimeString(yesterday), formatDateTimeString(newYear)]).toEqual([
      '9:5',
      'вчера',
      '1 Января 2000',
    ]);
    expect([dateToTimeString(today), dateToTimeString(today, true), dateToTimeString(null)]).toEqual(['09:05', '09:05:00', undefined]);

    // Set last, because the language is read anew on each call and the expectations above are
    // Russian.
    localStorage.setItem('lang', 'en');
    expect(formatDateString(yesterday)).toBe('yesterday, 4 March');
  });

  // The verb agrees with the first number: 371 and 1 take the singular, 0 the plural form.
  it.each([
    [0, 'Осталось', '0 дней'],
    [371, 'Остался', '371 день'],
    [400, 'Остался', '1 год 0 месяцев 28 дней'],
  ])('tells how long %d days are', (days, Title, Time) => {
    const start = new Date(2024, 0, 1);
    expect(formatDaysToYears(start, dayjs(start).add(days, 'day').toDate())).toEqual({ Title, Time });
  });

  // A part that is zero is left out: 24 months have no months over, 5 have no year.
  it.each([
    [14, '1 год 2 месяца'],
    [24, '2 года'],
    [5, '5 месяцев'],
  ])('writes %d months in words', (months, expected) => expect(formatMonthsToYearsName(months)).toBe(expected));

  it('knows the bank’s working days', () => {
    const [wednesday, saturday] = [dayjs('2024-03-06'), dayjs('2024-03-09')];
    expect(isNotWorkingDay(saturday)).toBe(true);
    expect(isNotWorkingDay(saturday, ['2024-03-09'])).toBe(false);
    expect(isNotWorkingDay(wednesday, [], ['2024-03-06'])).toBe(true);
    expect(isNotWorkingDay(wednesday)).toBe(false);
  });

  it('compares days, and moments where it should', () => {
    const [morning, evening, tomorrow] = [new Date(2024, 2, 5, 9), new Date(2024, 2, 5, 21), new Date(2024, 2, 6)];
    // The lower bound is twelve hours after the date and still lets it pass, as only the days
    // count.
    expect(isDateBetweenMinAndMax(morning, evening, morning)).toBe(true);
    expect(isDateBetweenMinAndMax(tomorrow, null, evening)).toBe(false);
    expect(isDateBetweenMinAndMax(tomorrow)).toBe(true);
    // These two compare milliseconds, and a missing limit becomes NaN, which makes the answer
    // false.
    expect([isSameOrBefore(evening, morning), isSameOrAfter(evening, morning), isSameOrAfter(evening, null)]).toEqual([false, true, false]);
    // Only three hours lie between them, but both are first cut to midnight.
    expect([dayDiff(tomorrow, evening), dayDiff(evening, tomorrow)]).toEqual([1, -1]);
    expect(addMonth(new Date(2024, 0, 31), 1)).toEqual(new Date(2024, 1, 29));
  });

  // 1 January 2024 is a Monday, so the first Sunday is the 7th. Begun weeks are rounded up: the
  // 8th is 1/7 of a week later and gives 1, noon on the 14th is 7.5/7 and gives 2. The 6th would
  // be negative and is held at 0.
  it.each([
    ['2024-01-06T23:00', 0],
    ['2024-01-07T00:00', 0],
    ['2024-01-08T00:00', 1],
    ['2024-01-14T12:00', 2],
  ])('counts weeks from the first Sunday: %s', (date, week) => expect(getWeekNumber(new Date(date))).toBe(week));
});
