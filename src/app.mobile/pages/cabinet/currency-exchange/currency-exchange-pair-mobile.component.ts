/*
 * Reads the rates and draws a row for each pair of currencies. The Reading object goes whole to
 * the load state component, and its value feeds the rows; a missing or empty RateList counts as
 * empty. A row reports only whether the user buys, and start turns that into the currencies to
 * sell and to buy. The parent page reaches the reading through the public rates field, to end and
 * resume it as the page goes and comes.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { CurrencyExchangeService } from 'corvane/currency-exchange/currency-exchange.service';
import { CurrencyPrimeItemViewModel, CurrencyPrimeListViewModel } from 'corvane/currency-exchange/rates/currency-prime-list.view-model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { MonthInTextPipe } from 'corvane/shared/pipes/month-in-text.pipe';
import { CurrencyExchangeItemMobileComponent } from './currency-exchange-item-mobile.component';

/** The currencies that the user wants to exchange, by their ISO codes. */
export interface PairToExchange {
  /**
   * Both names become query parameters that the create page reads as sell and buy, so renaming one
   * here means renaming it there.
   */
  sell: string;
  buy: string;
}

/** Today's firm rates of the bank. */
@Component({
  selector: 'currency-exchange-pair',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CurrencyExchangeItemMobileComponent, LoadStateComponent, MonthInTextPipe, NotificationAlertComponent, TranslatePipe],
  template: `
    <kw-load-state
      emptyText="Сейчас банк не называет курсов"
      failedText="Не удалось узнать курсы"
      [of]="rates"
      [empty]="!rates.value?.RateList?.length"
    >
      @if (rates.value; as Model) {
        <kw-notification-alert type="default">{{ Model.InfoMessage | translate }}</kw-notification-alert>
        <div class="heading">
          <h2>{{ 'Курс валют на сегодня' | translate }}</h2>
          <span>{{ Model.InfoDateString | monthInText }}</span>
        </div>
        @for (item of Model.RateList; track item; let isFirst = $first) {
          <currency-exchange-item [item]="item" [class.is-first]="isFirst" (toExchange)="start(item, $event)" />
        }
      }
    </kw-load-state>
  `,
  styles: `
    .heading {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-3);
      align-items: baseline;
      justify-content: space-between;
      margin: var(--space-4) 0 var(--space-2);

      h2 {
        margin: 0;
        font: var(--font-subtitle);
      }

      span {
        flex: none;
        font: var(--font-small);
        color: var(--text-muted);
      }
    }
  `,
})
export class CurrencyExchangePairMobileComponent implements OnInit {
  @Output() readonly toExchange = new EventEmitter<PairToExchange>();

  /**
   * The function runs only when the rates are read, so the service needn't be set yet while the
   * fields are initialised. Each answer is wrapped in a view model before the template gets it.
   */
  readonly rates = new Reading(() => this._exchange.getCurrPairPrime().pipe(map((rates) => new CurrencyPrimeListViewModel(rates))));

  constructor(private readonly _exchange: CurrencyExchangeService) {}

  ngOnInit(): void {
    // Runs once for each instance, so returning from the history segment starts a new reading.
    this.rates.read();
  }

  /** Buying the first currency of a pair means selling the second one. */
  protected start({ BaseCurr, ContCurr }: CurrencyPrimeItemViewModel, isPurchase: boolean): void {
    // The flag is about BaseCurr. For EUR/USD, true gives buy EUR and sell USD, and false gives
    // buy USD and sell EUR.
    this.toExchange.emit(isPurchase ? { buy: BaseCurr, sell: ContCurr } : { buy: ContCurr, sell: BaseCurr });
  }
}
