import { Directive, EventEmitter, Output } from '@angular/core';

import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { getChoiceResult } from './choice-result';
import { SelectListComponent } from './select-list.component';

/** A list from which one option or none can be chosen. */
@Directive()
export abstract class SelectBaseComponent<TItem extends SelectItemModel = SelectItemModel> extends SelectListComponent<TItem> {
  /** Emits the chosen option, or `undefined` when the user clears the field. */
  @Output() readonly selectedValueChanged = new EventEmitter<TItem | undefined>();

  private _value: FormValue;

  /** The chosen option as an object of the present list, as rows and buttons compare objects. */
  get _selectedValue(): TItem | undefined {
    const value = this._value;
    if (value === null || value === undefined) return undefined;
    const isMeant = (option: TItem) => option === value || getChoiceResult(option, this.resultValue) === value || option.Value === value;
    return this.options.find(isMeant) ?? (typeof value === 'object' ? value : undefined);
  }

  override get isEmpty(): boolean {
    return !this._selectedValue;
  }

  override readonly isChosen = (option: TItem): boolean => option === this._selectedValue;

  override writeValue(value: FormValue): void {
    this._value = value;
  }

  override selectValue(option: TItem): void {
    if (!this.isLocked && !option.IsDisabled) this.change(option);
  }

  override resetValue(event?: Event): void {
    event?.stopPropagation();
    if (!this.isLocked) this.change(undefined);
  }

  private change(option: TItem | undefined): void {
    this._value = getChoiceResult(option, this.resultValue);
    this.giveToForm(this._value);
    this.selectedValueChanged.emit(option);
  }
}
