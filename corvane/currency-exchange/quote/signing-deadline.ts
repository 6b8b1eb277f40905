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

/** Whether an order may still be signed as it is: an order without a firm rate always, else until the rate has run out. */
export function isWithinSigningDeadline({ PrimeActiveTime, PrimeSendTime }: FirmRateTerm, now = new Date()): boolean {
  if (!PrimeActiveTime || !PrimeSendTime) return true;
  const sent = parseDate(PrimeSendTime, true);
  if (!sent) return false;
  const deadline = dayjs(sent)
    .subtract(moscowOffset, 'hour')
    .add(parseNumber(PrimeActiveTime) * 1000, 'millisecond');
  return dayjs(now).endOf('second').isBefore(deadline);
}
