/*
 * Places the choice of several products in the web layout. The class keeps no logic of its own: it
 * inherits its behaviour from `FormControlWebComponent`, typed with the model for several
 * products, and adds one text input. The markup comes from a template outside this folder, which
 * can use only the components and directives listed in `imports`.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlWebComponent } from 'corvane/form-controls/components/base/form-control-web.component';
import { HintMarkComponent } from 'corvane/mobile/custom-alert/hint-mark.component';
import { HintTextComponent } from 'corvane/form-controls/components/product-picker/hint-text.component';
import { MultiselectProductControlMobileComponent } from 'corvane/form-controls/components/product-picker/multiselect-product-control-mobile.component';
import { NoProductsComponent } from 'corvane/form-controls/components/product-picker/no-products.component';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';

/** The choice of several products in the web style. */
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
  templateUrl: '../../../form-controls/components/product-picker/multiselect-product-form-control.component.html',
})
export class SelectProductMultiFormControlComponent extends FormControlWebComponent<MultiselectProductFormControlViewModel> {
  /**
   * Stays empty unless the parent sets it, so code that reads it needs no check for undefined.
   */
  @Input() allSelectedName = '';
}
