/*
 * Shows a single product picker as a form field and, once a product is chosen, the amount it can
 * spend. The chosen item lives in the view model that the base class receives. `hasPlanBalance`
 * reads that item and switches the host class `show_balance`, so the styling follows the model
 * without a flag of its own.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import {
  isSaid,
  SelectProductFormControlItemViewModel,
} from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';
import { NoProductsComponent } from './no-products.component';
import { SelectProductMobileComponent } from './select-product-mobile.component';

/** The choice of an account, a card or a credit. */
@Component({
  selector: 'select-product-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    BalanceFormatDirective,
    ControlLayoutComponent,
    CurrencySignDirective,
    NoProductsComponent,
    ReactiveFormsModule,
    SelectProductMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './select-product-form-control.component.html',
  styleUrl: './balance-line.scss',
  host: { '[class.show_balance]': 'hasPlanBalance' },
})
export class SelectProductFormControlComponent extends FormControlMobileComponent<SelectProductFormControlViewModel> {
  @Input({ transform: booleanAttribute }) hideAlias = false;
  /**
   * The type includes undefined, so a listener has to cope with no item being chosen.
   */
  @Output() readonly selectedValueChanged = new EventEmitter<SelectProductFormControlItemViewModel | undefined>();

  get hasPlanBalance(): boolean {
    // The value must be the list's item itself, not its Id, for `Spendable` to be found. Without a
    // model or a choice the chain gives undefined, and the line with the balance stays away.
    return isSaid(this.model?.CurrentValue?.Spendable);
  }
}
