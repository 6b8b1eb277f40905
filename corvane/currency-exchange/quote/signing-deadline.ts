import dayjs from 'dayjs';

import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';

/** The validity of a firm rate, as an order stores it. */
export interface FirmRateTerm {
  /** Moscow time, without a zone. */
  PrimeSendTime?: string;
  /** In seconds. */
  PrimeActiveTime?: number | string;
}

const moscowOffset = 3;

/** The time at which the firm rate expires; undefined for an order without one. */
export function getSigningDeadline({ PrimeActiveTime, PrimeSendTime }: FirmRateTerm): Date | undefined {
  if (!PrimeActiveTime || !PrimeSendTime) return undefined;
  const sent = parseDate(PrimeSendTime, true);
  // An unreadable time counts as expired.
  if (!sent) return new Date(0);
  return dayjs(sent)
    .subtract(moscowOffset, 'hour')
    .add(parseNumber(PrimeActiveTime) * 1000, 'millisecond')
    .toDate();
}

/** Whether the order can be signed without a change: always without a firm rate, otherwise until the rate expires. */
export function isWithinSigningDeadline(term: FirmRateTerm, now = new Date()): boolean {
  const deadline = getSigningDeadline(term);
  return !deadline || dayjs(now).endOf('second').isBefore(deadline);
}
