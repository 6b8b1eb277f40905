/*
 * Decides whether the day and office of a cash order can still be met, and yields a message or
 * undefined. The day is first held against the earliest day from findFirstDay, which needs no
 * request. Only an order for today that names an office goes on to ask AtmService whether that
 * office has finished for the day.
 */
import { inject } from '@angular/core';
import dayjs from 'dayjs';
import { map, Observable, of } from 'rxjs';

import { AtmService } from 'corvane/atm/atm.service';
import { CashOrderModuleOptions } from 'corvane/claims/cash-order/cash-order.options';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { Obstacle } from 'corvane/document/kinds/signing-terms';
import { CashOrderTypes } from './cash-order-types.enum';
import type { DocumentCashOrderModel } from './document-cash-order.model';
import { DocumentCashOrderElectronicCheckbookModel } from './document-cash-order-electronic-checkbook.model';

/** The reason if the order has waited too long: the office can no longer have the cash ready on its day. */
export function findMissedDay(order: DocumentCashOrderModel): Observable<Obstacle> {
  const first = findFirstDay(order);
  if (!order.IssueDate || dayjs(order.IssueDate).isBefore(first, 'day')) return of(`Выберите день не раньше ${formatDateTostring(first)}`);
  if (!order.OfficeCode || !dayjs(order.IssueDate).isSame(getBankNow(), 'day')) return of(undefined);
  // inject works only in an injection context, so the caller must run this function inside one.
  return inject(AtmService)
    .getBranchByAbsCode(order.OfficeCode)
    .pipe(map((office) => (office?.isOverForToday() ? 'Сегодня этот офис уже закрыт' : undefined)));
}

/** Only an electronic cheque without chosen banknotes needs no preparation. */
function findFirstDay(order: DocumentCashOrderModel): Date {
  const now = dayjs(getBankNow());
  if (order instanceof DocumentCashOrderElectronicCheckbookModel && !order.orderByDenomination) return now.toDate();
  const isPaper = order.DocType === DocumentTypes.cash_order && order.CashOrderType !== CashOrderTypes.exchange;
  // Zero-padded times sort correctly as text. With a limit of "15:00", 14:59 on the 4th gives the
  // 5th, but 15:00 is already late and gives the 6th.
  const isLate = isPaper && now.format('HH:mm') >= CashOrderModuleOptions.Instance.CashOrderOptions.PaperCheckbookTimeOfIssue;
  return now.add(isLate ? 2 : 1, 'day').toDate();
}
