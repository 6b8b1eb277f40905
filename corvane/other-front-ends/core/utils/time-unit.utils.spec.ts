/*
 * Checks the conversions with a table of value, source unit, target unit and result, then the two
 * ways of refusing a unit.
 */
import { convertTimeUnit, TimeUnits } from './time-unit.utils';

const { day, halfMonth, month, tenDay, week, year } = TimeUnits;

describe('convertTimeUnit', () => {
  // The rows around a half pin the rounding: 182 days are 0.499 years and give 0, 183 are 0.501
  // and give 1.
  it.each([
    [1, month, day, 31],
    [2, month, day, 61],
    [12, month, day, 367],
    [1.5, week, day, 10.5],
    [45, day, month, 2],
    [3, tenDay, month, 1],
    [10, week, month, 2],
    [18, month, year, 2],
    [182, day, year, 0],
    [183, day, year, 1],
    [-5, halfMonth, month, -2],
  ])('%d %s in %ss is %d', (value, from, to, expected) => expect(convertTimeUnit(value, from, to)).toBe(expected));

  it('refuses units that it does not convert to', () => {
    expect(() => convertTimeUnit(5, day, week)).toThrow('TimeUnits not implemented.');
    expect(convertTimeUnit(5, 'hour' as TimeUnits, day)).toBeUndefined();
  });
});
