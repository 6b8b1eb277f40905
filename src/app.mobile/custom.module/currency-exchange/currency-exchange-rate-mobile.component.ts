import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavController } from '@ionic/angular';
import { catchError, forkJoin, of, Subject, Subscription, takeUntil } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CurrencyExchangeService } from 'corvane/currency-exchange/currency-exchange.service';
import { CurrencyPairRateModel } from 'corvane/currency-exchange/rates/currency-pair-rate.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { CurrencyExchangeRateModalMobileComponent } from './currency-exchange-rate-modal-mobile.component';

const mainCurrencies = ['USD', 'EUR', 'CNY'];

/** What the main currencies cost now; a tap shows all of them. Nothing at all while the bank names no rates. */
@Component({
  selector: 'currency-exchange-rate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, TranslatePipe],
  template: `
    @if (mainRates.length) {
      <app-container-with-shadow>
        <app-container-with-arrow (click)="toggleSettings()">
          <span class="visually-hidden">{{ 'Курсы валют' | translate }}</span>
          <div class="rates">
            @for (rate of mainRates; track rate.CurrencyCode) {
              <span>
                <small>{{ rate.Currency }}</small>
                {{ write(rate.CourseBuy) }}
              </span>
            }
          </div>
        </app-container-with-arrow>
      </app-container-with-shadow>
    }
  `,
  styles: `
    :host:empty {
      display: none;
    }

    app-container-with-shadow {
      animation: appear 0.3s;
    }

    .rates {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      font: var(--font-body-strong);
    }

    small {
      display: block;
      font: var(--font-caption);
      color: var(--text-muted);
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class CurrencyExchangeRateMobileComponent implements OnInit, OnDestroy {
  /** Each new list. */
  readonly setRateSubject = new Subject<CurrencyPairRateModel[]>();
  ExchangeRates: CurrencyPairRateModel[] = [];

  private _loading?: Subscription;

  constructor(
    private readonly _exchange: CurrencyExchangeService,
    private readonly _dictionaries: DictionaryService,
    private readonly _modals: IModalService,
    private readonly _navigation: NavController,
  ) {}

  protected get mainRates(): CurrencyPairRateModel[] {
    return this.ExchangeRates.filter(({ IsMain }) => IsMain);
  }

  ngOnInit(): void {
    this.load();
  }

  ngOnDestroy(): void {
    this._loading?.unsubscribe();
  }

  load(): void {
    this._loading?.unsubscribe();
    this._loading = forkJoin([this._exchange.getCurrPair(), this._dictionaries.getDictionary(DictionaryTypes.currency)])
      // Nobody came here for the rates: their failure is no news.
      .pipe(catchError(() => of([null, []] as const)))
      .subscribe(([rates, currencies]) => {
        for (const rate of rates ?? []) {
          const { Caption, IsoCode } = currencies.find(({ Code }) => Code === rate.CurrencyCode) ?? {};
          Object.assign(rate, {
            Currency: IsoCode ?? rate.CurrencyCode,
            CurrencyName: Caption,
            IsMain: mainCurrencies.includes(IsoCode ?? ''),
          });
        }
        this.ExchangeRates = rates ?? [];
        this.setRateSubject.next(this.ExchangeRates);
      });
  }

  toggleSettings(): void {
    const container = this._modals.showModal(CurrencyExchangeRateModalMobileComponent);
    const { instance } = container.InnerComponent;
    instance.initialize(this.ExchangeRates);
    this.setRateSubject.pipe(takeUntil(container.onClose), takeUntil(instance.submit)).subscribe((rates) => instance.initialize(rates));
    instance.submit.pipe(takeUntil(container.onClose)).subscribe(() => {
      container.close();
      this.btnExchangeClicked();
    });
    void container.open();
  }

  btnExchangeClicked(): void {
    void this._navigation.navigateForward('/cabinet/currency-exchange/create');
  }

  protected write(rate: string): string {
    return Number(rate).toFixed(2).replace('.', ',');
  }
}
