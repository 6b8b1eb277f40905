import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { round } from 'corvane/core/utils/number.utils';
import type { Cost } from './signing-terms';

/**
 * The money needn't be there yet, as the account may be topped up until then. Who fills in the form, and who signs, is only warned. The
 * bank looks at the account on that day.
 */
export function isDueLater({ day, isAwaited }: Pick<Cost, 'day' | 'isAwaited'>): boolean {
  return Boolean(isAwaited || (day && new Date(day).setHours(0, 0, 0, 0) > getBankToday().getTime()));
}

/** What an account lacks for a payment, or 0. The money that the same document brings to it comes first. */
export function findLack(available: number, needed: number, income = 0): number {
  return Math.max(0, round(needed - available - income, 2));
}
