import { catchError, map, Observable, of } from 'rxjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import type { CreditModel } from 'corvane/products/core/models/credit.model';
import type { CreditService } from './credit.service';
import type { CreditOperation } from './data/group-operations';
import { CreditOperationTypes } from './enums/credit-operation-types.enum';

/**
 * The interest of the next payment. Whoever repays the whole credit earlier also pays a part of it, which only the bank can calculate.
 * `undefined` when the schedule can't be read.
 */
export function readNextInterest(credits: CreditService, { ContractId }: CreditModel): Observable<number | undefined> {
  return credits.getCreditPaymentScheduleCorporate(ContractId).pipe(
    map((operations) => findNextInterest(operations)),
    catchError(() => of(undefined)),
  );
}

export function findNextInterest(operations: CreditOperation[], today = getBankToday()): number {
  const [next] = operations
    .filter(({ OperationType }) => OperationType === CreditOperationTypes.Interest)
    .map(({ Amount, OperationDate }) => ({ amount: Number(Amount ?? 0), date: parseDate(OperationDate) ?? today }))
    .filter(({ date }) => date >= today)
    .sort((one, other) => one.date.getTime() - other.date.getTime());
  return next?.amount ?? 0;
}
