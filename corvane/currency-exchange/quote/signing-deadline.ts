import dayjs from 'dayjs';

import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';

/** What an order at a firm rate keeps of it. */
export interface FirmRateTerm {
  /** Moscow's time, without a zone. */
  PrimeSendTime?: string;
  /** In seconds. */
  PrimeActiveTime?: number | string;
}

const moscowOffset = 3;

/** When the firm rate runs out; nothing for an order without one. */
export function getSigningDeadline({ PrimeActiveTime, PrimeSendTime }: FirmRateTerm): Date | undefined {
  if (!PrimeActiveTime || !PrimeSendTime) return undefined;
  const sent = parseDate(PrimeSendTime, true);
  // A time that can't be read counts as over.
  if (!sent) return new Date(0);
  return dayjs(sent)
    .subtract(moscowOffset, 'hour')
    .add(parseNumber(PrimeActiveTime) * 1000, 'millisecond')
    .toDate();
}

/** Whether an order may still be signed as it is: an order without a firm rate always, else until the rate has run out. */
export function isWithinSigningDeadline(term: FirmRateTerm, now = new Date()): boolean {
  const deadline = getSigningDeadline(term);
  return !deadline || dayjs(now).endOf('second').isBefore(deadline);
}
