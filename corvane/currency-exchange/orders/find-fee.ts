import { inject } from '@angular/core';
import { map, Observable } from 'rxjs';

import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { CurrencyExchangeService } from '../currency-exchange.service';
import type { CurrencyExchangeDocumentBaseModel } from './currency-exchange-document-base.model';

/** The bank's codes for the directions. */
const requestTypes: Record<string, string> = { doc_currbuy: '1', doc_currsell: '2', doc_platpor_conv: '3' };

/** The commission for a stored order, including that for a transfer to another bank. The order itself doesn't contain it. */
export function findFee(order: CurrencyExchangeDocumentBaseModel): Observable<number> {
  const request = {
    requestRateType: '1' as const,
    dealType: order.DealType ?? '',
    chargeAccId: order.ChargesAccId,
    debitAccId: order.AccId,
    docDate: formatDateOnlyString(order.DocDate ?? new Date(), false),
    type: requestTypes[order.DocType ?? ''],
    requestRate: order.RequestRate,
    creditAmount: order.AmountCredit,
    debitAmount: order.AmountDebit,
    creditCurrIsoCode: order.CreditAccCurrIso,
    ...(order.CreditAccId
      ? { creditAccId: order.CreditAccId }
      : { creditAccNumber: order.CorrAccNumber, creditBankBik: order.CorrBankBik, creditBankSwift: order.CorrBankSwift }),
  };
  return inject(CurrencyExchangeService)
    .getCommissionPrime(request)
    .pipe(map((fee) => parseNumber(fee?.CommissionAmount) + parseNumber(fee?.ChargeAmountSend)));
}
