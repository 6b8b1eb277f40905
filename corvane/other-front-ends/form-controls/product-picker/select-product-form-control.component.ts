/*
 * Binds the choice of a product to its form model in the web layout and decides whether there is a
 * limit to show. The chosen product is not stored here but read from the model at each access.
 * `hasLimit` builds on that getter, so it follows every change of the choice without any
 * subscription.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlWebComponent } from 'corvane/form-controls/components/base/form-control-web.component';
import { SelectProductMobileComponent } from 'corvane/form-controls/components/product-picker/select-product-mobile.component';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';

/** The choice of a product in the web style. It also shows how much of the balance may be spent. */
@Component({
  selector: 'select-product-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    BalanceFormatDirective,
    ControlLayoutComponent,
    CurrencySignDirective,
    ReactiveFormsModule,
    SelectProductMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './select-product-form-control.component.html',
  styleUrl: '../../../form-controls/components/product-picker/balance-line.scss',
})
export class SelectProductFormControlComponent extends FormControlWebComponent<SelectProductFormControlViewModel> {
  /**
   * Undefined without a model; otherwise the model's current value, which can be null.
   */
  protected get product(): SelectProductFormControlItemViewModel | null | undefined {
    return this.model?.CurrentValue;
  }

  /**
   * Needs the model's `ShowLimit` flag and a product with a limit. A missing model, no chosen
   * product or a limit of 0 gives false.
   */
  protected get hasLimit(): boolean {
    return !!this.model?.ShowLimit && !!this.product?.Limit;
  }
}
