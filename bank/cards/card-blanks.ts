import { randomInt } from 'node:crypto';

import dayjs from 'dayjs';

import { isCardNumber } from '../payments/card-directory';

/** The first digits of this bank's card numbers. */
const bins: Partial<Record<string, string>> = { МИР: '220412', MasterCard: '521178' };

export function createCardNumber(paymentSystem = ''): string {
  const bin = bins[paymentSystem] ?? '220412';
  const rest = String(randomInt(10 ** 9)).padStart(9, '0');
  const digits = Array.from({ length: 10 }, (_, last) => `${bin}${rest}${last}`);
  return digits.find(isCardNumber)!;
}

/** New cards are valid for three years. */
export function newExpiry(): string {
  return dayjs().add(36, 'month').format('MMYY');
}
