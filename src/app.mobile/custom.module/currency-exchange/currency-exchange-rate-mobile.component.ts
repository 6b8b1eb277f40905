/*
 * Shows the main rates as a strip and opens a modal with the full list when the strip is tapped.
 * The rates and the subject that announces new ones come from the base class. While the modal is
 * open, new rates are passed on to it, and its `submit` comes back here, where it closes the modal
 * and leads to the exchange form. The modal's content therefore needs no services of its own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavController } from '@ionic/angular';
import { takeUntil } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CurrencyExchangeService } from 'corvane/currency-exchange/currency-exchange.service';
import { CurrencyExchangeRateComponent } from 'corvane/currency-exchange/rates/currency-exchange-rate.component';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { PossibleStartsService } from 'src/app.mobile/pages/cabinet/payments/possible-starts.service';
import { CurrencyExchangeRateModalMobileComponent } from './currency-exchange-rate-modal-mobile.component';

/** The rates of the main currencies; a tap shows all of them. Hidden while the bank gives no rates. */
@Component({
  selector: 'currency-exchange-rate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, TranslatePipe],
  host: { '[class.awaited]': 'isReading' },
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
      padding-block: var(--space-2);
      animation: appear 0.3s;
    }

    .rates {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      font: var(--font-body-strong);
    }

    small {
      font: var(--font-caption);
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class CurrencyExchangeRateMobileComponent extends CurrencyExchangeRateComponent {
  /**
   * The first two services are passed on to the base class and not kept here, so they have no
   * modifier. The private ones serve the modal and the way to the form.
   */
  constructor(
    exchange: CurrencyExchangeService,
    dictionaries: DictionaryService,
    private readonly _modals: IModalService,
    private readonly _navigation: NavController,
    private readonly _starts: PossibleStartsService,
  ) {
    super(exchange, dictionaries);
  }

  /**
   * Everything is prepared before open(): the content gets its rates and its permission, and both
   * subscriptions are in place. The table is thus filled when it appears, and an early click isn't
   * lost.
   */
  toggleSettings(): void {
    const container = this._modals.showModal(CurrencyExchangeRateModalMobileComponent);
    const { instance } = container.InnerComponent;
    instance.initialize(this.ExchangeRates);
    // Hands over the observable itself, not a value. The modal's template subscribes to it, so the
    // exchange button can appear later, once the answer is true.
    instance.canExchange = this._starts.has(pageAddresses.currencyExchange);
    // Rates read while the modal is open replace those in its table. Without the two limits each
    // opening would leave behind a subscription that goes on writing to a discarded table.
    this.setRateSubject.pipe(takeUntil(container.onClose), takeUntil(instance.submit)).subscribe((rates) => instance.initialize(rates));
    // Closing comes first, so the modal isn't left above the new page. Should close() make onClose
    // emit at once, the subscription ends, but the handler that is already running still reaches
    // the navigation.
    instance.submit.pipe(takeUntil(container.onClose)).subscribe(() => {
      container.close();
      this.btnExchangeClicked();
    });
    void container.open();
  }

  btnExchangeClicked(): void {
    void this._navigation.navigateForward('/cabinet/currency-exchange/create');
  }

  /**
   * Rounds to two decimals to fit the narrow strip: '82.1427' becomes '82,14' and '0.5282' becomes
   * '0,53'. The modal shows the digits unrounded.
   */
  protected write(rate: string): string {
    return Number(rate).toFixed(2).replace('.', ',');
  }
}
