import { booleanAttribute, Directive, EventEmitter, Input, Output } from '@angular/core';
import { ControlValueAccessor } from '@angular/forms';

import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { getChoiceResult } from './choice-result';

/** Joins a list of options to its control: one of them is chosen, or none. */
@Directive()
export abstract class SelectBaseComponent<TItem extends SelectItemModel = SelectItemModel> implements ControlValueAccessor {
  @Input() options: TItem[] = [];
  @Input() resultValue = 'object';
  @Input({ transform: booleanAttribute }) showDescription = false;
  @Input({ transform: booleanAttribute }) readonly = false;
  /** What the user has chosen; nothing when they clear the field. */
  @Output() readonly selectedValueChanged = new EventEmitter<TItem | undefined>();

  _placeholder = '';

  private _value: FormValue;
  private _isDisabled = false;
  private _onChange: (value: FormValue) => void = () => {};
  private _onTouched: () => void = () => {};

  @Input() set placeholder(placeholder: string | null | undefined) {
    this._placeholder = placeholder ?? '';
  }

  /** The option of the present list itself: rows and buttons know it by identity. */
  get _selectedValue(): TItem | undefined {
    const value = this._value;
    if (value === null || value === undefined) return undefined;
    const isChosen = (option: TItem) => option === value || getChoiceResult(option, this.resultValue) === value || option.Value === value;
    return this.options.find(isChosen) ?? (typeof value === 'object' ? value : undefined);
  }

  get isLocked(): boolean {
    return this.readonly || this._isDisabled;
  }

  writeValue(value: FormValue): void {
    this._value = value;
  }

  registerOnChange(onChange: (value: FormValue) => void): void {
    this._onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this._onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this._isDisabled = isDisabled;
  }

  selectValue(option: TItem): void {
    if (!this.isLocked && !option.IsDisabled) this.change(option);
  }

  resetValue(event?: Event): void {
    event?.stopPropagation();
    if (!this.isLocked) this.change(undefined);
  }

  private change(option: TItem | undefined): void {
    this._value = getChoiceResult(option, this.resultValue);
    this._onChange(this._value);
    this._onTouched();
    this.selectedValueChanged.emit(option);
  }
}
