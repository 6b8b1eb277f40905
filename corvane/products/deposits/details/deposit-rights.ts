/*
 * Combines the permissions of a deposit with its balance and with two dates counted from its
 * opening and its end.
 */
import dayjs from 'dayjs';

import { dayDiff, getBankToday } from 'corvane/core/utils/calendar.utils';
import { DepositModel } from 'corvane/products/core/models/deposit.model';

/** The operations that are allowed with a deposit today. */
export interface DepositRights {
  canTopUp: boolean;
  canWithdraw: boolean;
  canClose: boolean;
}

export function getDepositRights(deposit: DepositModel, now = getBankToday()): DepositRights {
  const { Balance, CloseDate, DepositIsMove, DepositIsRemove, IsEarlyTermination, OpenDate } = deposit;
  // The last day for a top-up, itself included: 10 days before 1 March 2024 is 20 February.
  // Without a closing date there is no limit.
  const lastTopUp = CloseDate && dayjs(CloseDate).subtract(deposit.ReplenishmentDaysCount ?? 0, 'day');
  // Closing is possible from this day on.
  const firstClosing = OpenDate && dayjs(OpenDate).add(deposit.TerminationDaysCount ?? 0, 'day');
  return {
    // A new deposit can always receive its first payment.
    canTopUp: !Balance || (DepositIsMove && (!lastTopUp || dayDiff(lastTopUp, now) >= 0)),
    canWithdraw: DepositIsRemove && Balance > 0,
    canClose: IsEarlyTermination && (!firstClosing || dayDiff(now, firstClosing) >= 0),
  };
}
