import { groupBy } from 'corvane/core/utils/array.utils';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { CreditOperationCorporateModel } from './models/credit-operation-corporate.model';

/** A part of a credit's payment. */
export type CreditOperation = Pick<
  CreditOperationCorporateModel,
  'ExecAmount' | 'NotExecAmount' | 'OperationDate' | 'OperationType' | 'outTimeAmount'
> &
  Partial<CreditOperationCorporateModel>;

/** The operations of one date. */
export interface CreditDateGroup {
  date: string;
  operations: CreditOperation[];
  /** True when the payment is due today or later and hasn't been paid in full. */
  isFuture?: boolean;
  isNext?: boolean;
  isLastExecuted?: boolean;
}

/** Groups the operations by date, the earliest first. Without `isWeb` paid operations are left out. */
export function groupOperationsByDate(operations: CreditOperation[], isWeb = false): CreditDateGroup[] {
  const shown = isWeb ? operations : operations.filter(({ NotExecAmount }) => NotExecAmount);
  return groupBy(shown, ({ OperationDate }) => OperationDate)
    .map(({ Key, Values }) => ({ date: Key, operations: Values }))
    .sort((one, other) => getDay(one) - getDay(other));
}

/** Groups the operations by date, and marks the next payment and the one before it. */
export function markNextPaymentGroups(operations: CreditOperation[], isWeb = false): CreditDateGroup[] {
  const today = getBankToday().getTime();
  const groups = groupOperationsByDate(operations, isWeb);
  for (const group of groups)
    group.isFuture = getDay(group) >= today && group.operations.some(({ NotExecAmount, outTimeAmount }) => NotExecAmount || outTimeAmount);

  const next = groups.findIndex(({ isFuture }) => isFuture);
  if (next >= 0) groups[next].isNext = true;
  if (next > 0) groups[next - 1].isLastExecuted = true;
  return groups;
}

function getDay({ date }: CreditDateGroup): number {
  return new Date(parseDate(date) ?? 0).setHours(0, 0, 0, 0);
}
