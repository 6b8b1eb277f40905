/*
 * Checks reading, rounding and writing of numbers, mostly at the edges.
 */
import { numberSeparator, parseNumber, round } from './number.utils';

describe('numbers', () => {
  // In "1,234,56" only the first comma becomes a point, and reading stops at the second.
  it.each([
    ['1 234,56', 1234.56],
    ['1\u00a0234,56', 1234.56],
    ['1,234,56', 1.234],
    ['12 руб.', 12],
    ['abc', 0],
    ['Infinity', 0],
    [undefined, 0],
    [-5, -5],
  ])('reads %j as %d', (value, expected) => expect(parseNumber(value)).toBe(expected));

  // 1.005 becomes "1.005e2", which is 100.5 and rounds to 101. `toBe` tells 0 from -0, so -0.4
  // tests the sign too.
  it.each([
    [2.5, 0, 3],
    [-2.5, 0, -2],
    [-0.4, 0, 0],
    ['12.7', 0, 12],
    [1234, -2, 1200],
    [1.005, 2, 1.01],
    [0.0000001, 2, 0],
  ])('rounds %j to %d places: %d', (value, precision, expected) => expect(round(value, precision)).toBe(expected));

  it.each([
    [1234567.891, true, '1 234 567,89'],
    [-1234.5, true, '-1 234,50'],
    ['1234,5', true, '1 234,50'],
    [-0.001, true, '0,00'],
    [1234, false, '1 234'],
  ])('writes %j as a Russian reader expects', (value, showFractions, expected) =>
    expect(numberSeparator(value, showFractions)).toBe(expected),
  );
});
