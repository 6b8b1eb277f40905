/*
 * Hands the amount and currency on to `kw-money` unchanged and adds only the strong font, the
 * single line and the colour.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** An amount with its currency. Incoming money is green. */
@Component({
  selector: 'app-custom-balance',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent],
  host: { '[class.green]': "color === 'green'" },
  template: `<kw-money [amount]="amount" [currency]="currency" />`,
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
  /**
   * Only 'green' sets a colour. With 'black' no class is added, so the text inherits the colour of
   * whatever surrounds it.
   */
  @Input() color: 'green' | 'black' = 'black';
}
