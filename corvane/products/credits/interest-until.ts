import { catchError, map, Observable, of } from 'rxjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import type { CreditModel } from 'corvane/products/core/models/credit.model';
import type { CreditService } from './credit.service';
import type { CreditOperation } from './data/group-operations';
import { CreditOperationTypes } from './enums/credit-operation-types.enum';
import { calculateSum } from './view-models/calculate-sum';

/** The most interest that can come until that day. */
export type InterestUntil = (day: Date) => number;

/**
 * Whoever repays the whole credit between two payments also pays a part of the later one's interest, which only the bank can calculate.
 * `undefined` when the schedule can't be read.
 */
export function readInterest(credits: CreditService, { ContractId }: CreditModel): Observable<InterestUntil | undefined> {
  return credits.getCreditPaymentScheduleCorporate(ContractId).pipe(
    map((operations) => (day: Date) => sumInterest(operations, day)),
    catchError(() => of(undefined)),
  );
}

/** The interest of all payments up to the first one that isn't before that day. */
export function sumInterest(operations: CreditOperation[], until: Date, today = getBankToday()): number {
  const due = operations
    .filter(({ OperationType }) => OperationType === CreditOperationTypes.Interest)
    .map(({ Amount, OperationDate }) => ({ amount: Number(Amount ?? 0), date: parseDate(OperationDate) ?? today }))
    .filter(({ date }) => date >= today)
    .sort((one, other) => one.date.getTime() - other.date.getTime());
  const last = due.findIndex(({ date }) => date >= until);
  return calculateSum((last < 0 ? due : due.slice(0, last + 1)).map(({ amount }) => amount));
}
