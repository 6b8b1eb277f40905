import { inject } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { parseNumber } from 'corvane/core/utils/number.utils';
import { CurrencyExchangeService } from 'corvane/currency-exchange/currency-exchange.service';
import { convertAmount } from 'corvane/currency-exchange/rates/convert-amount';
import type { ExchangeRatePrimeItemModel } from 'corvane/currency-exchange/rates/currency-pair-rate-prime.model';
import { ProductService } from 'corvane/products/core/product.service';
import type { DocumentPaymentOrderCurrModel } from './document-payment-order-curr.model';

/** The approximate amount that leaves an account in its `own` currency. It uses the current rate, which may change before the payment is made. */
export function estimateDebit(pairs: ExchangeRatePrimeItemModel[], own = '', paid = '', amount = 0): number | undefined {
  const isBought = pairs.find(({ BaseCurr, ContCurr }) => BaseCurr === paid && ContCurr === own);
  const pair = isBought ?? pairs.find(({ BaseCurr, ContCurr }) => BaseCurr === own && ContCurr === paid);
  const rate = parseNumber(isBought ? pair?.CurrBid : pair?.CurrAsk);
  return amount && rate ? convertAmount(amount, rate, !!isBought, own) : undefined;
}

/** The same for a stored payment in another currency than its account's. */
export function findDebit({ AccId, Amount, CurrCodeIso }: DocumentPaymentOrderCurrModel): Observable<number | undefined> {
  return forkJoin([inject(CurrencyExchangeService).getCurrPairPrime(), inject(ProductService).getAccounts({ withBlocked: true })]).pipe(
    map(([rates, accounts]) => {
      const account = accounts.find(({ Id }) => Id === String(AccId));
      return estimateDebit(rates?.ExchangeRateList ?? [], account?.Currency, CurrCodeIso, parseNumber(Amount));
    }),
  );
}
