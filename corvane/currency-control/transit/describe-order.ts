/*
 * Loads the accounts, finds the currency of the debited one and emits the rows that describe the
 * order. Call it in an injection context, as it uses `inject`. If the account isn't found or the
 * request fails, the rows still come, with an empty currency.
 */
import { inject } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { ProductService } from 'corvane/products/core/product.service';
import type { TransitPayDocModel } from './transit-pay-doc.model';

/** The rows for the signature's sheet. The currency comes from the account, as the order doesn't contain it. */
export function describeOrder(order: TransitPayDocModel): Observable<DetailRow[]> {
  const { AccCreditId, AmountCredit, AmountSellCurr, RecvRurAcc, RecvRurAccId, RequestRate, TransAccId, TransAmountTotal } = order;
  const receiver = AccCreditId || RecvRurAccId;
  return inject(ProductService)
    .getAccounts({ withBlocked: true })
    .pipe(
      map((accounts) => accounts.find(({ Id }) => Id === String(TransAccId))?.Currency ?? ''),
      catchError(() => of('')),
      map((currencyISO) => {
        // An amount of 0 gives undefined, like a missing one. The sums of the debit, sale and
        // credit all get the debited account's currency.
        const money = (amount?: number) => (amount ? { amount, currencyISO } : undefined);
        return [
          ['Курс', RequestRate && String(RequestRate).replace('.', ',')],
          ['Сумма списания', money(TransAmountTotal)],
          ['Транзитный счёт', { accNumberById: TransAccId }],
          ['Сумма продажи', money(AmountSellCurr)],
          ['Сумма зачисления', money(AmountCredit)],
          ['Счёт зачисления', order.TransferRurAnotherBank ? RecvRurAcc : receiver && { accNumberById: receiver }],
          ['БИК банка', order.TransferRurAnotherBank && order.RecvRurBic],
          ['ФИО исполнителя', order.Employee],
        ];
      }),
    );
}
