import { round } from './number.utils';

/** The VAT of an amount, rounded to the kopeck: the part that the amount includes, or what is added to it. */
export function getVatSum(amount: number, percent: number, isIncluded = true): number {
  return round((amount * percent) / (isIncluded ? 100 + percent : 100), 2);
}
