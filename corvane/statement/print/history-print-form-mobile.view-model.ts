/*
 * Replaces the steps of the print form that create, fill and read the choice of accounts. All
 * three share one control named `Products`, whose value is a list of items wrapping the product
 * models.
 */
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import type { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { HistoryPrintFormViewModel } from './history-print-form.view-model';

/** On the phone the accounts are chosen in one list instead of by checkboxes. */
export class HistoryPrintFormMobileViewModel extends HistoryPrintFormViewModel {
  protected override getProductControls(): FormControlViewModel[] {
    return [new MultiselectProductFormControlViewModel('Products', null, [], { label: 'Счета', required: true })];
  }

  /**
   * The same items serve as the options and as the value, so every account starts out chosen and
   * the user removes those not needed.
   */
  protected override setProducts(products: ProductListItemViewModel[]): void {
    const control = this.getControl<MultiselectProductFormControlViewModel>('Products');
    const items = SelectProductFormControlItemViewModel.prepareBaseData(products.map(({ Model }) => Model));
    control?.setItems(items);
    control?.setValue(items, false, false);
  }

  /**
   * Unwraps the items back into product models, in the order of the control's value. A control
   * without a value gives an empty list, not an error.
   */
  protected override getChosenProducts(): ProductBaseModel[] {
    const items: SelectProductFormControlItemViewModel[] = this.getFormValue('Products') ?? [];
    return items.map(({ ProductModel }) => ProductModel as ProductBaseModel);
  }
}
