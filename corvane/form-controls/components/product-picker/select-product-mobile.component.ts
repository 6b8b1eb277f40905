import { booleanAttribute, ChangeDetectionStrategy, Component, forwardRef, Input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { SelectBaseComponent } from 'corvane/form-controls/components/select/select-base.component';
import { SelectFieldComponent } from 'corvane/form-controls/components/select/select-field.component';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { ProductOptionComponent } from './product-option.component';

/** The field and the list of the single product picker. */
@Component({
  selector: 'select-product',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProductOptionComponent, SelectFieldComponent, TranslatePipe],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => SelectProductMobileComponent), multi: true }],
  templateUrl: './select-product-mobile.component.html',
  styleUrl: './select-product-mobile.component.scss',
})
export class SelectProductMobileComponent extends SelectBaseComponent<SelectProductFormControlItemViewModel> {
  /** Shows the bank's name of a product instead of the client's own. */
  @Input({ transform: booleanAttribute }) hideAlias = false;
}
