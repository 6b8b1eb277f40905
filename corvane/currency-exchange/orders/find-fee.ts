/*
 * Builds a commission request from a stored order, sends it through the exchange service and
 * reduces the answer to one number. A refusal reaches the subscriber as an error of the
 * observable, not as a value.
 */
import { inject } from '@angular/core';
import { map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { unifyRuble } from 'corvane/core/models/money';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { Constants } from 'corvane/core/utils/constants';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { CurrencyExchangeService } from '../currency-exchange.service';
import { commissionTypes, ExchangeType } from '../exchange-types';
import type { CurrencyExchangeDocumentBaseModel } from './currency-exchange-document-base.model';

/**
 * The commission for a stored order, including that for a transfer to another bank. The order itself doesn't contain it. Fails if the bank
 * can't calculate it.
 */
export function findFee(order: CurrencyExchangeDocumentBaseModel): Observable<number> {
  // A set `CreditAccId` is enough to name the credited account. Otherwise the request describes it
  // by currency code, account number and bank. An order without a date is priced as of the bank's
  // today.
  const request = {
    requestRateType: '1' as const,
    dealType: order.DealType ?? '',
    chargeAccId: order.ChargesAccId,
    debitAccId: order.AccId,
    docDate: formatDateOnlyString(order.DocDate ?? getBankToday(), false),
    type: commissionTypes[order.DocType as ExchangeType],
    requestRate: order.RequestRate,
    creditAmount: order.AmountCredit,
    debitAmount: order.AmountDebit,
    ...(order.CreditAccId
      ? { creditAccId: order.CreditAccId }
      : {
          creditCurrIsoCode: Constants.BaseCode[unifyRuble(order.CreditAccCurrIso ?? '')],
          creditAccNumber: order.CorrAccNumber,
          creditBankBik: order.CorrBankBik,
          creditBankSwift: order.CorrBankSwift,
        }),
  };
  // `inject` runs during the call itself, so `findFee` must be called within an Angular injection
  // context, not from a later callback.
  return inject(CurrencyExchangeService)
    .getCommissionPrime(request)
    .pipe(
      map((fee) => {
        if (!fee || fee.Error) throw ErrorModel.create(fee?.Error || 'Не удалось узнать комиссию');
        // The total has two parts: a commission of 100 and a sending charge of 25 give 125.
        return parseNumber(fee.CommissionAmount) + parseNumber(fee.ChargeAmountSend);
      }),
    );
}
