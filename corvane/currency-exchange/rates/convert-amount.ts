import { round } from 'corvane/core/utils/number.utils';

/** Floating-point numbers are only exact to so many digits. The error behind them must not decide how half a kopeck is rounded. */
const faithful = 14;

/** Converts an amount by multiplying or dividing it by the rate. The yen has no fractions. */
export function convertAmount(amount: number, rate: number, isMultiplied: boolean, currency?: string): number {
  const result = isMultiplied ? amount * rate : amount / rate;
  return round(Number(result.toPrecision(faithful)), currency === 'JPY' ? 0 : 2);
}
