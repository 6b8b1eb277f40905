/*
 * Adapts the choice of one product to a list of them, mainly by applying the single-item checks of
 * its base class to each entry.
 */
import { FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormValue } from './form-value';
import { SelectProductFormControlItemViewModel } from './select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from './select-product-form-control.view-model';

/** A choice of several products. The value is always a list. */
export class MultiselectProductFormControlViewModel extends SelectProductFormControlViewModel {
  constructor(
    name: string,
    defaultValue?: FormValue,
    listItems?: SelectProductFormControlItemViewModel[] | null,
    options?: FormControlOptions | null,
  ) {
    super(name, defaultValue, listItems, options, FormControlTypes.MultiselectProduct);
  }

  /**
   * Entries that are still waiting are left out of the form's value. Null becomes an empty list.
   */
  override modelFormat(held: FormValue): FormValue {
    return (held ?? []).filter((item: FormValue) => !super.isWaiting(item));
  }

  protected override isWaiting(held: FormValue): boolean {
    // `super` checks a single entry; this override would return false for it.
    return Array.isArray(held) && held.some((single) => super.isWaiting(single));
  }
}
