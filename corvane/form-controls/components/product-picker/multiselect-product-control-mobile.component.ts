/*
 * Adds what is special to products to the multiple choice inherited from
 * `MultiSelectBaseComponent`. As a value accessor it gets the form's value in `writeValue`, and
 * choices go back to the form through the base class's `change`. The class itself holds only
 * display settings and picks out the nominal accounts, which can be chosen as a group.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, forwardRef, Input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { MultiSelectBaseComponent } from 'corvane/form-controls/components/select/multi-select-base.component';
import { SelectAllComponent } from 'corvane/form-controls/components/select/select-all.component';
import { SelectFieldComponent } from 'corvane/form-controls/components/select/select-field.component';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { ProductOptionComponent } from './product-option.component';

/** What the numbers of nominal accounts begin with. */
const nominalAccounts = '40823';

/** The field and the list of the multiple product picker. */
@Component({
  selector: 'multiselect-product',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProductOptionComponent, SelectAllComponent, SelectFieldComponent, TranslatePipe],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => MultiselectProductControlMobileComponent), multi: true }],
  templateUrl: './multiselect-product-control-mobile.component.html',
  styleUrl: './select-product-mobile.component.scss',
})
export class MultiselectProductControlMobileComponent extends MultiSelectBaseComponent<SelectProductFormControlItemViewModel> {
  /** The field's text when all products are chosen. */
  @Input() allSelectedName = '';
  @Input({ transform: booleanAttribute }) showCountForAllItemSelected = false;
  @Input() textChooseAllOptions?: string;
  /**
   * The bare attribute in a template counts as true.
   */
  @Input({ transform: booleanAttribute }) allowToSelectAllNominalAccounts = false;
  @Input() showSearch?: boolean;

  protected get nominalProducts(): SelectProductFormControlItemViewModel[] {
    // An option without a number is left out. "40823810100000000017" gets in,
    // "40702810500000004455" doesn't. Passed to `toggleAll`, this part of the list leaves the
    // choice among other options as it was.
    return this.options.filter(({ Number }) => Number?.startsWith(nominalAccounts));
  }
}
