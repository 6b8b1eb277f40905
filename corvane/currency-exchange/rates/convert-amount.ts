import { round } from 'corvane/core/utils/number.utils';

/** Numbers of the machine carry so many digits faithfully: the noise behind them must not decide half a kopeck. */
const faithful = 14;

/** What an amount comes to at a rate, multiplied by it or divided. The yen has no hundredths. */
export function convertAmount(amount: number, rate: number, isMultiplied: boolean, currency?: string): number {
  const result = isMultiplied ? amount * rate : amount / rate;
  return round(Number(result.toPrecision(faithful)), currency === 'JPY' ? 0 : 2);
}
