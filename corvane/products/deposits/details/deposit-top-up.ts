import dayjs from 'dayjs';

import { numberSeparator, round } from 'corvane/core/utils/number.utils';
import { DepositModel } from 'corvane/products/core/models/deposit.model';

/** The number of days in which a new deposit has to be paid in. After that the bank closes it. */
export const daysToFund = 3;

/** The first payment to a new deposit: the whole amount at once, no later than on this day. */
export interface AwaitedOpening {
  amount: number;
  until: Date;
}

export function getAwaitedOpening({ Balance, OpenDate, OriginalAmount }: DepositModel): AwaitedOpening | undefined {
  if (Balance || !OriginalAmount || !OpenDate) return undefined;
  return { amount: OriginalAmount, until: dayjs(OpenDate).add(daysToFund, 'day').toDate() };
}

/** Why a rouble deposit can't be topped up by this amount. Undefined when it can. */
export function findTopUpObstacle(deposit: DepositModel, amount: number): string | undefined {
  const opening = getAwaitedOpening(deposit);
  if (opening) {
    if (amount === opening.amount) return undefined;
    return `Депозит открыт на ${numberSeparator(opening.amount)} ₽: внесите всю сумму сразу`;
  }
  const { Balance, MaxAmountAfterReplenishment: most, MinimumAmount: least = 0, PlanBalance } = deposit;
  const left = most ? round(most - (PlanBalance || Balance), 2) : Infinity;
  if (left <= 0) return 'На депозите уже наибольшая сумма: пополнить его нельзя';
  if (left < least) return amount === left ? undefined : `Депозит можно пополнить только на ${numberSeparator(left)} ₽`;
  if (amount < least) return `Депозит можно пополнить не меньше чем на ${numberSeparator(least)} ₽`;
  return amount > left ? `Депозит можно пополнить ещё на ${numberSeparator(left)} ₽` : undefined;
}
