import { PercentPaymentType } from '../enums/percent-payment-type.enum';
import { cutKopecks } from './early-termination';

/** The deposit with its interest after this number of days. */
export function getSumAtEnd(amount: number, rate: number, term: number, type: PercentPaymentType): number {
  if (type !== PercentPaymentType.MonthCapitalization) return cutKopecks((amount * rate * term) / (365 * 100) + amount);
  return cutKopecks(amount * (1 + (rate * 30) / (365 * 100)) ** (term / 30));
}
