import { Directive, EventEmitter, Output } from '@angular/core';

import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { getChoiceResult } from './choice-result';
import { SelectListComponent } from './select-list.component';

/** A list of which one option is chosen, or none. */
@Directive()
export abstract class SelectBaseComponent<TItem extends SelectItemModel = SelectItemModel> extends SelectListComponent<TItem> {
  /** What the user has chosen; nothing when they clear the field. */
  @Output() readonly selectedValueChanged = new EventEmitter<TItem | undefined>();

  private _value: FormValue;

  /** The option of the present list itself: rows and buttons know it by identity. */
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
