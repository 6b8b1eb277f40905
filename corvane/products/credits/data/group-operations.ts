import { groupBy } from 'corvane/core/utils/array.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { CreditOperationCorporateModel } from './models/credit-operation-corporate.model';

/** What the payments of a credit are made of. */
export type CreditOperation = Pick<
  CreditOperationCorporateModel,
  'ExecAmount' | 'NotExecAmount' | 'OperationDate' | 'OperationType' | 'outTimeAmount'
> &
  Partial<CreditOperationCorporateModel>;

/** The operations of one date. */
export interface CreditDateGroup {
  date: string;
  operations: CreditOperation[];
  /** Due today or later, and not paid yet. */
  isFuture?: boolean;
  isNext?: boolean;
  isLastExecuted?: boolean;
}

/** By date, the earliest first. The phone's lists leave out what is not to be paid any more; schedules (`isWeb`) have all. */
export function groupOperationsByDate(operations: CreditOperation[], isWeb = false): CreditDateGroup[] {
  const shown = isWeb ? operations : operations.filter(({ NotExecAmount }) => NotExecAmount);
  return groupBy(shown, ({ OperationDate }) => OperationDate)
    .map(({ Key, Values }) => ({ date: Key, operations: Values }))
    .sort((one, other) => getDay(one) - getDay(other));
}

/** The same, with the next payment marked and the one before it. */
export function markNextPaymentGroups(operations: CreditOperation[], isWeb = false): CreditDateGroup[] {
  const today = new Date().setHours(0, 0, 0, 0);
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
