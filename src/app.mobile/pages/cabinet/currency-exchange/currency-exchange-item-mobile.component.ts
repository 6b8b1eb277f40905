import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CurrencyExchangeItemComponent } from 'corvane/currency-exchange/rates/currency-exchange-item.component';

/** A pair of currencies with its two rates; a tap on a rate starts an exchange. */
@Component({
  selector: 'currency-exchange-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <div class="pair">
      <b>{{ item.BaseCurr }}/{{ item.ContCurr }}</b>
      <small>{{ 'Разница' | translate }} {{ percent }}%</small>
    </div>
    <button type="button" (click)="toExchange.emit(false)">
      <small>{{ 'Продать' | translate }}</small>
      {{ write(item.CurrAsk) }}
    </button>
    <button type="button" (click)="toExchange.emit(true)">
      <small>{{ 'Купить' | translate }}</small>
      {{ write(item.CurrBid) }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto auto;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-3) 0;
      border-top: 1px solid var(--border);
    }

    :host(.is-first) {
      border-top: 0;
    }

    small {
      font: var(--font-caption);
    }

    button {
      min-width: 92px;
      min-height: var(--touch-target);
      padding: var(--space-1) var(--space-2);
      font: var(--font-body-strong);
      color: var(--link);
      text-align: right;
      background: var(--surface);
      border-radius: var(--radius-s);
    }
  `,
})
export class CurrencyExchangeItemMobileComponent extends CurrencyExchangeItemComponent {}
