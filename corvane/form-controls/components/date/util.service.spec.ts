/*
 * Pins down how `UtilService` reads, refuses, marks and writes days. One instance serves all the
 * cases, and `day` turns short texts into the records that the service takes and returns. In the
 * tables for reading, a refused text must give `emptyDate` instead of an exception.
 */
import { emptyDate, PickerDate } from './picker-date';
import { UtilService } from './util.service';

const service = new UtilService();
/**
 * Checks nothing and drops leading zeros: "05.06.2026" gives day 5, month 6.
 */
const day = (text: string): PickerDate => {
  const [dayNumber, month, year] = text.split('.').map(Number);
  return { year, month, day: dayNumber };
};

describe("the calendar's rules", () => {
  it.each([
    ['29.02.2024', 'DD.MM.YYYY', '29.2.2024'],
    ['29.02.2000', 'DD.MM.YYYY', '29.2.2000'],
    ['29.02.2023', 'DD.MM.YYYY', null],
    ['31.04.2026', 'DD.MM.YYYY', null],
    ['00.05.2026', 'DD.MM.YYYY', null],
    ['10.13.2026', 'DD.MM.YYYY', null],
    ['5.5.2026', 'DD.MM.YYYY', '5.5.2026'],
    ['010.05.2026', 'DD.MM.YYYY', null],
    ['10.05', 'DD.MM.YYYY', null],
    ['1O.05.2026', 'DD.MM.YYYY', null],
    ['10.05.1899', 'DD.MM.YYYY', null],
    ['5.05.2026', 'D.MM.YYYY', '5.5.2026'],
    ['05.05.2026', 'D.MM.YYYY', null],
    ['15.05.2026', 'D.MM.YYYY', '15.5.2026'],
    ['2026-05-10', 'YYYY-MM-DD', '10.5.2026'],
    ['10 май 2026', 'DD MMM YYYY', '10.5.2026'],
    ['10 мая 2026', 'DD MMM YYYY', null],
  ])('read "%s" as %s: %s', (text, format, expected) => {
    // With the label "Май", "май" is read regardless of case, but the inflected "мая" is refused.
    // `DD` accepts "5", while `D` refuses "05".
    const date = service.isDateValid(text, format, 1900, 2100, null, null, false, [], [], [], { 5: 'Май' });
    expect(date).toEqual(expected ? day(expected) : emptyDate);
  });

  it.each([
    ['the last disabled day', '14.05.2026', true],
    ['the first allowed one', '15.05.2026', false],
    ['a Saturday', '23.05.2026', true],
    ['a Saturday on which the bank works', '30.05.2026', false],
    ['a listed week day', '20.05.2026', true],
    ['a listed day', '21.05.2026', true],
    ['the first day of a closed period', '25.05.2026', true],
    ['the last day of a closed period', '26.05.2026', true],
    ['a day of a period without an end', '28.05.2026', false],
    ['the first day behind the allowed ones', '05.06.2026', true],
    ['an exception beyond the bounds', '10.05.2026', false],
  ])('decide about %s', (_, date, expected) => {
    // The bounds 14.05 and 05.06 are themselves disabled. The enabled days come last and override
    // the other rules: 30.05 is a Saturday, and 10.05 is a Sunday before the first bound. The
    // range from 27.05 has no end and disables nothing, which the Thursday 28.05 shows.
    const isDisabled = service.isDisabledDay(
      day(date),
      1900,
      2100,
      day('14.05.2026'),
      day('05.06.2026'),
      true,
      ['we'],
      [day('21.05.2026')],
      [{ begin: day('25.05.2026'), end: day('26.05.2026') }, { begin: day('27.05.2026') }],
      [day('30.05.2026'), day('10.05.2026')],
    );
    expect(isDisabled).toBe(expected);
  });

  it('mark a day in the colour of its first group, else as a weekend', () => {
    const groups = [
      { dates: [day('10.05.2026')], color: 'red' },
      { dates: [day('10.05.2026'), day('11.05.2026')], color: 'blue' },
    ];
    // 10.05 is in both groups and is a Sunday too, yet the first group wins. 16.05 is a Saturday
    // without a group, and 12.05 is a plain Tuesday.
    const colors = ['10.05.2026', '11.05.2026', '16.05.2026', '12.05.2026'].map(
      (date) => service.isMarkedDate(day(date), groups, { marked: true, color: 'grey' }).color,
    );
    expect(colors).toEqual(['red', 'blue', 'grey', '']);
    expect(service.isMarkedDate(day('16.05.2026'), groups, null).marked).toBe(false);
  });

  it('write a date correctly when its month contains letters of the format', () => {
    // "Dec" contains a `D`, so replacing the parts one after another could put the day into the
    // month's name.
    expect(service.formatDate(day('05.12.2026'), 'MMM D, YYYY', { 12: 'Dec' })).toBe('Dec 5, 2026');
    expect(service.formatDate(day('05.12.2026'), 'DD.M.YYYY', {})).toBe('05.12.2026');
  });

  it.each([
    ['05.2026', 5, 2026],
    ['2026-05', 5, 2026],
    ['5/2026', 2026, 5],
    ['', 0, 0],
    ['2026', 0, 0],
  ])('read the month "%s"', (text, monthNbr, year) => {
    // "2026" has no separator, so both numbers are 0, which stands for no month.
    expect(service.parseDefaultMonth(text)).toEqual({ monthTxt: '', monthNbr, year });
  });
});
