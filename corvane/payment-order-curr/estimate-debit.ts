import { inject } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';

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

/** What a stored payment takes from its account. Not every bank gives back whether the payment is in another currency. */
export function findDebit({ AccId, Amount, CurrCodeIso, PayAmount }: DocumentPaymentOrderCurrModel): Observable<number | undefined> {
  const exchange = inject(CurrencyExchangeService);
  return inject(ProductService)
    .getAccounts({ withBlocked: true })
    .pipe(
      switchMap((accounts) => {
        const own = accounts.find(({ Id }) => Id === String(AccId))?.Currency;
        if (!own || !CurrCodeIso || own === CurrCodeIso) return of(PayAmount);
        return exchange
          .getCurrPairPrime()
          .pipe(map((rates) => estimateDebit(rates?.ExchangeRateList ?? [], own, CurrCodeIso, parseNumber(Amount))));
      }),
    );
}
