import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';

/** A product in the lists of the pickers: its name, short number, balance and what the bank says about it. */
@Component({
  selector: 'product-option',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BalanceFormatDirective, CurrencyIconComponent, CurrencySignDirective],
  template: `
    @if (product.Currency && !plain) {
      <span aria-hidden="true" [currencyIcon]="product.Currency"></span>
    }
    <span class="name">
      {{ hideAlias ? product.Info || product.Alias : product.Alias || product.Info }} &nbsp; <span [innerHTML]="product.SmallNumber"></span>
    </span>
    @if (hasBalance) {
      <span class="balance"><span [balanceFormat]="product.Balance"></span>&nbsp;<span [currencySign]="product.Currency"></span></span>
    }
    @if (!plain && product.ProductModel?.Description; as description) {
      <small>{{ description }}<br /></small>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-3);
      align-items: center;
    }

    .name {
      flex: 1;
      min-width: 100px;
      overflow-wrap: anywhere;
    }

    .balance {
      font: var(--font-body-strong);
      white-space: nowrap;
    }

    small {
      flex-basis: 100%;
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class ProductOptionComponent {
  @Input({ required: true }) product!: SelectProductFormControlItemViewModel;
  @Input({ transform: booleanAttribute }) hideAlias = false;
  /** Only the line of text, for a closed field. */
  @Input({ transform: booleanAttribute }) plain = false;

  protected get hasBalance(): boolean {
    const { Balance } = this.product;
    return Balance !== undefined && Balance !== null && Balance !== '';
  }
}
