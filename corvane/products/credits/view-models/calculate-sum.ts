import { parseNumber, round } from 'corvane/core/utils/number.utils';

/** To the kopeck; an absent amount counts as 0. */
export function calculateSum(amounts: (number | null | undefined)[]): number {
  return round(
    amounts.reduce<number>((total, amount) => total + parseNumber(amount), 0),
    2,
  );
}
