import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { numberSeparator } from 'corvane/core/utils/number.utils';
import { getTextZoom } from 'corvane/core/utils/text-zoom';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';

/** An amount with its currency, such as "1 234,50 ₽", in the font and colour of the surrounding text. Empty without an amount. */
@Component({
  selector: 'kw-money',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BalanceFormatDirective, CurrencySignDirective],
  host: { class: 'amount', '[class.one-line]': 'oneLine', '[style.--length]': 'length' },
  template: `
    @if (amount || amount === 0) {
      <span class="money"
        ><span [balanceFormat]="amount" [showPlusSign]="showPlusSign" [cutValue]="cutValue"></span>&nbsp;<span
          [currencySign]="currency"
        ></span
      ></span>
    }
  `,
  styles: `
    :host(.one-line) {
      display: block;
      flex: 1;
      min-width: 0;
      container-type: inline-size;
      white-space: nowrap;
    }

    :host(.one-line) .money {
      font-size: min(1em, 100cqi / (var(--length) * 0.62));
    }
  `,
})
export class MoneyComponent {
  @Input() amount: number | string | null | undefined;
  /** Its letter or number code. */
  @Input() currency: string | number | null | undefined;
  @Input({ transform: booleanAttribute }) showPlusSign = false;
  /** Leaves out ",00". */
  @Input({ transform: booleanAttribute }) cutValue = false;
  /** For a page's main amount: it takes the whole width and becomes smaller to fit on one line. */
  @Input({ transform: booleanAttribute }) oneLine = false;

  protected get length(): number | null {
    return this.oneLine ? (numberSeparator(this.amount ?? 0).length + 2) * getTextZoom() : null;
  }
}
