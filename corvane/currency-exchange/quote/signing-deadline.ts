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
/** By how many milliseconds the phone's clock is ahead of the bank's. 0 until the bank has named a rate. */
let phoneLead = 0;

/**
 * Compares the two clocks by a rate that has just come. `secondsLeft` is how long it is still valid by the bank's clock: 0 doesn't tell how
 * long ago it has run out.
 */
export function compareClocks(term: FirmRateTerm, secondsLeft: number): void {
  const end = findEnd(term);
  if (secondsLeft > 0 && end?.getTime()) phoneLead = Date.now() + secondsLeft * 1000 - end.getTime();
}

/** The time at which the firm rate expires, by the phone's clock; undefined for an order without one. */
export function getSigningDeadline(term: FirmRateTerm): Date | undefined {
  const end = findEnd(term);
  return end?.getTime() ? new Date(end.getTime() + phoneLead) : end;
}

function findEnd({ PrimeActiveTime, PrimeSendTime }: FirmRateTerm): Date | undefined {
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
