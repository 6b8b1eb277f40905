import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';

/** An amount with its currency; green for money that comes in. */
@Component({
  selector: 'app-custom-balance',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BalanceFormatDirective, CurrencySignDirective],
  host: { '[class.green]': "color === 'green'" },
  template: `<span [balanceFormat]="amount"></span>&nbsp;<span [currencySign]="currency"></span>`,
  styles: `
    :host {
      font: var(--font-body-strong);
      white-space: nowrap;
    }

    :host(.green) {
      color: var(--accent-dark);
    }
  `,
})
export class CustomBalanceComponent {
  @Input() amount?: number | null;
  @Input() currency = '';
  @Input() color: 'green' | 'black' = 'black';
}
