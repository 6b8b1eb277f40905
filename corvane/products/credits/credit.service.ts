import { Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';

import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { groupBy } from 'corvane/core/utils/array.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { CreditDateGroup, CreditOperation } from './view-models/credit-payment-corporate.view-model';
import { CreditPaymentSchedule } from './view-models/credit-payment-schedule.view-model';

/** The payments of the company's credits. The bank's schedules can't be read yet: a credit has no known payments. */
@Injectable({ providedIn: 'root' })
export class CreditService {
  getCreditPaymentSchedule(_creditId: string): Observable<OperationFunctionResultModel<CreditPaymentSchedule> | null> {
    return of(null);
  }

  getCreditPaymentScheduleCorporate(_contractId: string): Observable<CreditOperation[]> {
    return of([]);
  }

  /** Operations by date, earliest first, with the next payment marked. */
  markNextPaymentGroups(operations: CreditOperation[], isWeb = false): CreditDateGroup[] {
    const shown = isWeb ? operations : operations.filter(({ NotExecAmount }) => NotExecAmount);
    const time = ({ date }: CreditDateGroup) => parseDate(date)?.setHours(0, 0, 0, 0) ?? 0;
    const today = new Date().setHours(0, 0, 0, 0);
    const groups: CreditDateGroup[] = groupBy(shown, ({ OperationDate }) => OperationDate)
      .map(({ Key, Values }) => ({ date: Key, operations: Values }))
      .sort((a, b) => time(a) - time(b));
    for (const group of groups)
      group.isFuture = time(group) >= today && group.operations.some(({ NotExecAmount, outTimeAmount }) => NotExecAmount || outTimeAmount);

    const next = groups.findIndex(({ isFuture }) => isFuture);
    if (next >= 0) groups[next].isNext = true;
    if (next > 0) groups[next - 1].isLastExecuted = true;
    return groups;
  }
}
