/*
 * Groups the account numbers in the names of a select's items when it is constructed, given new
 * items or set to an item, and leaves the items' values as they are.
 */
import { parseAccountNumber } from 'corvane/core/utils/account-number.utils';
import { FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormValue } from './form-value';
import { SelectFormControlViewModel } from './select-form-control.view-model';
import { SelectItemModel } from './select-item.model';

/** A choice of accounts whose numbers are shown in groups. */
export class AccountNumberSelectFormControlViewModel extends SelectFormControlViewModel {
  constructor(
    name: string,
    defaultValue?: FormValue,
    listItems?: SelectItemModel[] | null,
    options?: FormControlOptions | null,
    type = FormControlTypes.Select,
  ) {
    super(name, withGroupedName(defaultValue), (listItems ?? []).map(withGroupedName), options, type);
  }

  override setItems(items?: SelectItemModel[] | null): void {
    super.setItems((items ?? []).map(withGroupedName));
  }

  override setValue(value: FormValue, change = true, markAsTouched = true): void {
    super.setValue(withGroupedName(value), change, markAsTouched);
  }
}

/** A copy, so that the caller's item keeps its number without spaces. */
function withGroupedName<T>(item: T): T {
  // A plain value, such as the id "1", passes unchanged and can still be matched with an item's
  // value.
  if (typeof item !== 'object' || item === null) return item;
  // Keeping the prototype leaves the copy an instance of the item's class. The grouped Name comes
  // last, so that it overwrites the copied one.
  return Object.assign(Object.create(Object.getPrototypeOf(item)), item, { Name: parseAccountNumber((item as { Name?: string }).Name) });
}
