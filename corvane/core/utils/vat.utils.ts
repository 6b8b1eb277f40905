import { round } from './number.utils';

/** The VAT of an amount, rounded to the kopeck: the part that the amount includes, or what is added to it. */
export function getVatSum(amount: number, percent: number, isIncluded = true): number {
  // In whole kopecks half a kopeck is exact, so that it is always rounded up.
  const kopecks = round(amount * 100);
  return round((kopecks * percent) / (isIncluded ? 100 + percent : 100)) / 100;
}
