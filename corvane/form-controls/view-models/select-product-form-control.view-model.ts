import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormValue } from './form-value';
import { SelectFormControlViewModel } from './select-form-control.view-model';
import { PickableProduct, SelectProductFormControlItemViewModel } from './select-product-form-control-item.view-model';

/** A choice of one product. The value is its item; it can be set by the item, the product or the product's id. */
export class SelectProductFormControlViewModel extends SelectFormControlViewModel<SelectProductFormControlItemViewModel> {
  /** Shows the minimum balance in the balance line. */
  ShowLimit = false;

  constructor(
    name: string,
    defaultValue?: FormValue,
    listItems?: SelectProductFormControlItemViewModel[] | null,
    options?: FormControlOptions | null,
    type = FormControlTypes.SelectProduct,
  ) {
    super(name, defaultValue, listItems, options, type);
    this.setOptions(this.ControlOptions);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.showLimit !== undefined) this.ShowLimit = Boolean(options.showLimit);
  }

  /** Updates the balances and other data of the listed products. */
  override renewProducts(products: PickableProduct[]): void {
    for (const item of this.ListItems) {
      const product = products.find(({ Id, Type }) => String(Id) === String(item.Id) && Type === item.Type);
      if (product) Object.assign(item, new SelectProductFormControlItemViewModel(product, item.adapt));
    }
    this.Control.updateValueAndValidity({ emitEvent: false });
  }

  override modelFormat(held: FormValue): FormValue {
    return this.isWaiting(held) ? null : held;
  }

  /** While only an id is known, the product isn't there yet. */
  protected override isWaiting(held: FormValue): boolean {
    return typeof held !== 'object';
  }

  protected override findItem(value: FormValue): SelectProductFormControlItemViewModel | undefined {
    const id = typeof value === 'object' ? value?.Id : value;
    if (id === undefined || id === null) return this.ListItems.find((item) => item === value);
    return this.ListItems.find((item) => String(item.Id) === String(id));
  }
}
