import { booleanAttribute, Directive, EventEmitter, Input, Output } from '@angular/core';
import { ControlValueAccessor } from '@angular/forms';

import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { getChoiceResult } from './choice-result';

/** Joins a list of options to its control: any number of them is chosen. The control always holds a list. */
@Directive()
export abstract class MultiSelectBaseComponent<TItem extends SelectItemModel = SelectItemModel> implements ControlValueAccessor {
  @Input() options: TItem[] = [];
  @Input() resultValue = 'object';
  @Input({ transform: booleanAttribute }) readonly = false;
  @Output() readonly selectedValuesChanged = new EventEmitter<TItem[]>();

  _placeholder = '';

  private _values: FormValue[] = [];
  private _isDisabled = false;
  private _onChange: (value: FormValue[]) => void = () => {};
  private _onTouched: () => void = () => {};

  @Input() set placeholder(placeholder: string | null | undefined) {
    this._placeholder = placeholder ?? '';
  }

  /** The chosen options of the present list, in its order. */
  get _selectedValues(): TItem[] {
    return this.options.filter(this.isChosen);
  }

  get IsAll(): boolean {
    return this.hasAll(this.options);
  }

  get isLocked(): boolean {
    return this.readonly || this._isDisabled;
  }

  isSelect(index: number): boolean {
    return this.isChosen(this.options[index]);
  }

  writeValue(value: FormValue): void {
    this._values = Array.isArray(value) ? value : value ? [value] : [];
  }

  registerOnChange(onChange: (value: FormValue[]) => void): void {
    this._onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this._onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this._isDisabled = isDisabled;
  }

  /** Adds the option to the chosen ones, or takes it out again. */
  selectValue(option: TItem): void {
    if (this.isLocked || option.IsDisabled) return;
    const chosen = this._selectedValues;
    this.change(chosen.includes(option) ? chosen.filter((other) => other !== option) : [...chosen, option]);
  }

  /** Every one of these options that may be chosen is. */
  hasAll(options: TItem[]): boolean {
    const open = options.filter(({ IsDisabled }) => !IsDisabled);
    return open.length > 0 && open.every(this.isChosen);
  }

  /** Adds all of these options to the chosen ones, or takes them all out again. */
  toggleAll(options: TItem[] = this.options): void {
    if (this.isLocked) return;
    const others = this._selectedValues.filter((option) => !options.includes(option));
    const added = this.hasAll(options) ? [] : options.filter(({ IsDisabled }) => !IsDisabled);
    this.change(this.options.filter((option) => others.includes(option) || added.includes(option)));
  }

  resetValue(event?: Event): void {
    event?.stopPropagation();
    if (!this.isLocked) this.change([]);
  }

  readonly isChosen = (option: TItem): boolean =>
    this._values.some((value) => value === option || value === getChoiceResult(option, this.resultValue) || value === option.Value);

  private change(chosen: TItem[]): void {
    this._values = chosen.map((option) => getChoiceResult(option, this.resultValue));
    this._onChange(this._values);
    this._onTouched();
    this.selectedValuesChanged.emit(chosen);
  }
}
