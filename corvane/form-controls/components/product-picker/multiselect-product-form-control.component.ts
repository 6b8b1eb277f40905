/*
 * Joins the multiple product picker to a form field whose state lives in a
 * `MultiselectProductFormControlViewModel`. The base class supplies the model, and the chosen
 * products are kept in the model's control, not here. The host class for a required field follows
 * the model and is absent while there is no model.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { HintMarkComponent } from 'corvane/mobile/custom-alert/hint-mark.component';
import { HintTextComponent } from './hint-text.component';
import { MultiselectProductControlMobileComponent } from './multiselect-product-control-mobile.component';
import { NoProductsComponent } from './no-products.component';

/** The choice of several products, such as the accounts of a statement. */
@Component({
  selector: 'multiselect-product-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ControlLayoutComponent,
    HintMarkComponent,
    HintTextComponent,
    MultiselectProductControlMobileComponent,
    NoProductsComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './multiselect-product-form-control.component.html',
  host: { '[class.isRequired]': 'model?.IsRequired' },
})
export class MultiselectProductFormControlComponent extends FormControlMobileComponent<MultiselectProductFormControlViewModel> {
  /**
   * With "Все счета" here, choosing all three of three accounts shows that text in the field
   * instead of a count.
   */
  @Input() allSelectedName = '';
}
