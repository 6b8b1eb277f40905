import { ValidatorFn } from '@angular/forms';

import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';
import { SelectItemModel } from './select-item.model';

/**
 * A choice from a list. The control holds the chosen item of `ListItems`; the form gets the item's `Value`, or the whole item with the
 * option `resultValue: 'object'`.
 */
export class SelectFormControlViewModel<TItem extends SelectItemModel = SelectItemModel> extends FormControlViewModel {
  /** What the list writes into the control: always the item. This view model then makes the form's value of it. */
  ResultValue = 'object';
  IsAllowClear = false;
  ShowDescription = false;
  ItemNamesForShow?: string[];
  Multi = false;
  ShowSelectAll = false;
  textChooseAllOptions?: string;
  private _listItems?: TItem[];

  constructor(
    name: string,
    defaultValue?: FormValue,
    listItems?: NoInfer<TItem>[] | null,
    options?: FormControlOptions | null,
    type = FormControlTypes.Select,
  ) {
    super(name, type, undefined, options);
    this._listItems = listItems ?? [];
    this.complete(defaultValue);
  }

  get ListItems(): TItem[] {
    return this._listItems ?? [];
  }
  /**
   * With a new list the control takes the item that has its value, or becomes empty when there is none. It emits a change only when the
   * form's value changes.
   */
  set ListItems(items: TItem[] | null | undefined) {
    const isFirstList = !this.ListItems.length;
    this._listItems = items ?? [];
    const { value } = this.Control;
    if (value === null || (isFirstList && !this.ListItems.length)) return;

    const before = this.CurrentValue;
    const held = Array.isArray(value) ? value.flatMap((single) => this.findItem(single) ?? []) : (this.findItem(value) ?? null);
    this.Control.setValue(held, { emitEvent: !isSameChoice(before, this.modelFormat(held)) });
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.resultValue) this.ResultValue = options.resultValue;
    if (options.isAllowClear !== undefined) this.IsAllowClear = Boolean(options.isAllowClear);
    if (options.showDescription !== undefined) this.ShowDescription = Boolean(options.showDescription);
    if (options.itemNamesForShow) this.ItemNamesForShow = options.itemNamesForShow;
    if (options.multi !== undefined) this.Multi = Boolean(options.multi);
    if (options.showSelectAll !== undefined) this.ShowSelectAll = Boolean(options.showSelectAll);
    if (options.textChooseAllOptions) this.textChooseAllOptions = options.textChooseAllOptions;
  }

  setItems(items?: TItem[] | null): void {
    this.ListItems = items;
  }

  getSelectedItem(): TItem | undefined {
    return this.findItem(this.Control.value);
  }

  /**
   * A value that isn't in the list leaves the field empty. But while there is no list yet, the value is kept, as forms are often filled
   * from a document before.
   */
  override viewFormat(value: FormValue): FormValue {
    if (value === undefined || value === null) return null;
    if (Array.isArray(value)) return value.map((single) => this.viewFormat(single)).filter((item) => item !== null);
    return this.findItem(value) ?? (isItem(value) || !this.ListItems.length ? value : null);
  }

  /** A value that still waits for the list doesn't count as a choice. */
  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    const validators = super.getValidators(options);
    if (options?.required === true) validators.push(({ value }) => (this.isWaiting(value) ? { required: true } : null));
    return validators;
  }

  override modelFormat(held: FormValue): FormValue {
    if (held === undefined || held === null || this.isWaiting(held)) return null;
    if (Array.isArray(held)) return held.map((single) => this.modelFormat(single));
    return isItem(held) && this.ControlOptions.resultValue !== 'object' ? held.Value : held;
  }

  /** While the list is missing, a form that needs the whole item gets null. */
  protected isWaiting(held: FormValue): boolean {
    return this.ControlOptions.resultValue === 'object' && !!held && typeof held !== 'object';
  }

  /** The item with this value, also for another object with the same `Value`. An id may be a number in one answer and a text in another. */
  protected findItem(value: FormValue): TItem | undefined {
    if (value === undefined || value === null) return undefined;
    const wanted = isItem(value) ? value.Value : value;
    return (
      this.ListItems.find((item) => item === value || item.Value === value) ??
      this.ListItems.find(({ Value }) => Value === wanted || (typeof wanted !== 'object' && String(Value) === String(wanted)))
    );
  }
}

function isSameChoice(one: FormValue, other: FormValue): boolean {
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((single, i) => isSameChoice(single, other[i]));
  return one === other || (isItem(one) && isItem(other) && one.Value === other.Value);
}

function isItem(value: FormValue): value is SelectItemModel {
  return typeof value === 'object' && value !== null && 'Value' in value;
}
