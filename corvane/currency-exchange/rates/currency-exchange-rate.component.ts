import { Directive, OnDestroy, OnInit } from '@angular/core';
import { forkJoin, Subject, Subscription } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { CurrencyExchangeService } from '../currency-exchange.service';
import { CurrencyPairRateModel } from './currency-pair-rate.model';

const mainCurrencies = ['USD', 'EUR', 'CNY'];

/** The current rates with the currencies' codes and names. Empty while the bank has no rates. */
@Directive()
export abstract class CurrencyExchangeRateComponent implements OnInit, OnDestroy {
  /** Emits each new list. */
  readonly setRateSubject = new Subject<CurrencyPairRateModel[]>();
  ExchangeRates: CurrencyPairRateModel[] = [];

  /** True until the first answer. */
  protected isReading = true;

  private _loading?: Subscription;

  constructor(
    private readonly _exchange: CurrencyExchangeService,
    private readonly _dictionaries: DictionaryService,
  ) {}

  protected get mainRates(): CurrencyPairRateModel[] {
    return this.ExchangeRates.filter(({ IsMain }) => IsMain);
  }

  /** Called when the user taps the button to exchange money. */
  abstract btnExchangeClicked(): void;

  ngOnInit(): void {
    this.load();
  }

  ngOnDestroy(): void {
    this._loading?.unsubscribe();
  }

  load(): void {
    this._loading?.unsubscribe();
    this._loading = forkJoin([this._exchange.getCurrPair(), this._dictionaries.getDictionary(DictionaryTypes.currency)]).subscribe({
      // The rates are only an addition to the page: a failure leaves the last ones, and no error is shown.
      error: () => (this.isReading = false),
      next: ([rates, currencies]) => {
        for (const rate of rates ?? []) {
          const { Caption, IsoCode } = currencies.find(({ Code }) => Code === rate.CurrencyCode) ?? {};
          Object.assign(rate, {
            Currency: IsoCode ?? rate.CurrencyCode,
            CurrencyName: Caption,
            IsMain: mainCurrencies.includes(IsoCode ?? ''),
          });
        }
        this.ExchangeRates = rates ?? [];
        this.isReading = false;
        this.setRateSubject.next(this.ExchangeRates);
      },
    });
  }
}
