import { FormValue } from './form-value';
import { SelectCustomItemModel } from './select-custom-item.model';
import { SelectFormControlViewModel } from './select-form-control.view-model';

/**
 * A choice whose value is often a whole object, such as a crypto device. It can be set by the item or by a text that the item's predicate
 * accepts.
 */
export class SelectCustomFormControlViewModel extends SelectFormControlViewModel<SelectCustomItemModel> {
  override viewFormat(value: FormValue): FormValue {
    if (typeof value === 'string') return this.ListItems.find((item) => item.FindPredicate(value)) ?? null;
    return this.findItem(value) ?? value;
  }

  override modelFormat(item?: SelectCustomItemModel | null): FormValue {
    return item?.Value ?? null;
  }
}
