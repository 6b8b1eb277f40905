import { ValidatorFn } from '@angular/forms';
import { Subject } from 'rxjs';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { fitsQuery } from './fits-query';
import { ControlEventOptions, FormControlOptions, KwMaskOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';
import { markChosen, SelectItemModel } from './select-item.model';
import { getTextValidators } from './text.validators';

/**
 * A text with suggestions, or a search in a list from which one item must be chosen. By the option `resultValue` the control gets the shown
 * text, or the whole item for "object".
 */
export class AutocompleteInputFormControlViewModel extends FormControlViewModel {
  items: SelectItemModel[];
  /** The form is loading new suggestions. */
  Loading = false;
  /** The text for which the form has last loaded suggestions. */
  SearchedText?: string;
  /** The second line of the chosen item, shown under the field. */
  Description = '';
  MaxLength?: number | null;
  KwMask?: KwMaskOptions | null;
  RegexpReplaceMask?: string | RegExp | null;
  /** Emits the typed text, for forms that load their suggestions. */
  readonly onChageQuery = new Subject<string>();

  constructor(name: string, defaultValue?: FormValue, items?: SelectItemModel[] | null, options?: FormControlOptions | null) {
    super(name, FormControlTypes.StringAutocompleteInput, defaultValue, options);
    this.items = items ?? [];
    this.complete(defaultValue);
    this.checkDescription();
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.maxLength !== undefined) this.MaxLength = options.maxLength;
    if (options.kwMask !== undefined) this.KwMask = options.kwMask;
    if (options.regexpReplaceMask !== undefined) this.RegexpReplaceMask = options.regexpReplaceMask;
  }

  /** The check for listed values uses the present items: a form that loads other items has to call `replaceOptions`. */
  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    if (!options) return [];
    const values = options.checkValueInItems ? (this.items ?? []).map(({ Value }) => Value) : [];
    return [
      ...super.getValidators(options),
      ...(values.length ? [ValidationService.checkAutocomplteItems(values)] : []),
      ...getTextValidators(options),
    ];
  }

  setItems(items?: SelectItemModel[] | null): void {
    this.items = items ?? [];
  }

  getSelectedItem(): SelectItemModel | undefined {
    return this.items.find(({ Selected }) => Selected);
  }

  /** The item for the field's value. When several items have the same value, it is the chosen one. */
  findItem(value: FormValue = this.CurrentValue?.Value ?? this.CurrentValue): SelectItemModel | undefined {
    if (!value) return undefined;
    const meant = this.items.filter(({ Value }) => this.modelFormat(Value) === value);
    return meant.find(({ Selected }) => Selected) ?? meant[0];
  }

  itemSelectedEvent(chosen?: SelectItemModel | null): void {
    markChosen(this.items, chosen);
    this.setDescription(chosen?.Description);
  }

  inputBlurEvent(): void {
    this.checkDescription();
  }

  setDescription(text?: string | null): void {
    this.Description = text ?? '';
  }

  checkDescription(): void {
    this.setDescription(this.findItem()?.Description);
  }

  updateVisibility(query: string | null | undefined, item: SelectItemModel): void {
    item.Visible = fitsQuery(query, item);
  }

  isSubstrContainInString(part: string, text: string): boolean {
    return text.includes(part);
  }
}
