import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';

/** An amount with its currency, "1 234,50 ₽", in the font and colour of its place. Without an amount it is empty. */
@Component({
  selector: 'kw-money',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BalanceFormatDirective, CurrencySignDirective],
  host: { class: 'amount' },
  template: `
    @if (amount || amount === 0) {
      <span [balanceFormat]="amount" [showPlusSign]="showPlusSign" [cutValue]="cutValue"></span>&nbsp;<span
        [currencySign]="currency"
      ></span>
    }
  `,
})
export class MoneyComponent {
  @Input() amount: number | string | null | undefined;
  /** Its letter or number code. */
  @Input() currency: string | number | null | undefined;
  @Input({ transform: booleanAttribute }) showPlusSign = false;
  /** No ",00". */
  @Input({ transform: booleanAttribute }) cutValue = false;
}
