import { parseNumber, round } from 'corvane/core/utils/number.utils';

/** Adds up the amounts, rounded to kopecks. A missing amount counts as 0. */
export function calculateSum(amounts: (number | null | undefined)[]): number {
  return round(
    amounts.reduce<number>((total, amount) => total + parseNumber(amount), 0),
    2,
  );
}
