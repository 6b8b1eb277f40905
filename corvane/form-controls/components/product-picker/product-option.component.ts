import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormValue } from 'corvane/form-controls/view-models/form-value';
import {
  isSaid,
  SelectProductFormControlItemViewModel,
} from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';

/** A product in the pickers: its name, short number and balance, and in a list also its description. */
@Component({
  selector: 'product-option',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BalanceFormatDirective, CurrencyIconComponent, CurrencySignDirective, TranslatePipe],
  templateUrl: './product-option.component.html',
  styleUrl: './product-option.component.scss',
  host: { '[class.is-plain]': 'plain' },
})
export class ProductOptionComponent {
  @Input({ required: true }) product!: SelectProductFormControlItemViewModel;
  @Input({ transform: booleanAttribute }) hideAlias = false;
  /** Only text, for a closed field. */
  @Input({ transform: booleanAttribute }) plain = false;
  /** The product is going to pay, so the amount that can be spent is shown. */
  @Input({ transform: booleanAttribute }) spends = false;

  protected get balance(): FormValue {
    return this.spends ? this.product.Spendable : this.product.Balance;
  }

  protected get hasBalance(): boolean {
    return isSaid(this.balance);
  }
}
