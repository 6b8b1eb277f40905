/*
 * Lets the user type or pick an account number that is displayed in groups, while the form
 * receives it without spaces. Items are regrouped on their way in, viewFormat groups the field's
 * value, and modelFormat takes the spaces out again. The mask and the length limit go with the
 * grouped text.
 */
import { ValidatorFn } from '@angular/forms';

import { parseAccountNumber } from 'corvane/core/utils/account-number.utils';
import { Masks, RegexpReplaceMasks, Regexps } from 'corvane/core/utils/masks';
import { AutocompleteInputFormControlViewModel } from './autocomplete-input-form-control.view-model';
import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormValue } from './form-value';
import { SelectItemModel } from './select-item.model';
import { patternValidator } from './text.validators';

/**
 * 20 digits and 4 spaces, as in "40702 810 5 0000 0000001".
 */
const groupedLength = 24;

/** An account number. It is shown in groups, and the form gets it without spaces. */
export class AccountNumberAutocompleteInputFormControlViewModel extends AutocompleteInputFormControlViewModel {
  constructor(name: string, defaultValue?: FormValue, items?: SelectItemModel[] | null, options?: FormControlOptions | null) {
    super(name, defaultValue, (items ?? []).map(toGroupedItem), options);
  }

  override setItems(items?: SelectItemModel[] | null): void {
    super.setItems((items ?? []).map(toGroupedItem));
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    super.setOptions({ inputMode: 'numeric', ...options }, opts);
    // Set after the base call, which copies a mask or length from the options and would otherwise
    // overwrite these.
    this.KwMask = { mask: Masks.parsedAccNumber, unMask: true };
    this.RegexpReplaceMask = RegexpReplaceMasks.onlyDigits;
    this.MaxLength = groupedLength;
  }

  /** Uses the pattern of account numbers instead of the caller's pattern and length, which don't count the spaces. */
  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    // Absent options stay absent; the base class then adds no validators and only the pattern
    // check remains.
    const others = options && { ...options, regexp: undefined, maxLength: undefined };
    return [patternValidator(Regexps.parsedAccNumber), ...super.getValidators(others)];
  }

  override viewFormat(value: FormValue): FormValue {
    return typeof value === 'object' && value !== null ? value : parseAccountNumber(value);
  }

  override modelFormat(value: FormValue): FormValue {
    // The inherited findItem passes item values through here too, so a grouped item matches the
    // form's ungrouped value.
    return typeof value === 'string' ? value.replace(/\s/g, '') : value;
  }
}

function toGroupedItem({ Value, Name, Description }: SelectItemModel): SelectItemModel {
  // Only these three fields reach the new item; a Selected mark on the caller's item isn't carried
  // over.
  return new SelectItemModel(parseAccountNumber(Value), parseAccountNumber(Name), Description);
}
