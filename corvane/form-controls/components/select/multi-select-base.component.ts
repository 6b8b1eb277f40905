import { Directive } from '@angular/core';

import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { getChoiceResult } from './choice-result';
import { SelectListComponent } from './select-list.component';

/** A list from which several options can be chosen. The control always holds a list. */
@Directive()
export abstract class MultiSelectBaseComponent<TItem extends SelectItemModel = SelectItemModel> extends SelectListComponent<TItem> {
  private _values: FormValue[] = [];

  /** The chosen options, in the order of the list. */
  get _selectedValues(): TItem[] {
    return this.options.filter(this.isChosen);
  }

  override get isEmpty(): boolean {
    return !this._selectedValues.length;
  }

  get IsAll(): boolean {
    return this.hasAll(this.options);
  }

  isSelect(index: number): boolean {
    return this.isChosen(this.options[index]);
  }

  override writeValue(value: FormValue): void {
    this._values = Array.isArray(value) ? value : value ? [value] : [];
  }

  /** Chooses the option, or removes it from the chosen ones. */
  override selectValue(option: TItem): void {
    if (this.isLocked || option.IsDisabled) return;
    const chosen = this._selectedValues;
    this.change(chosen.includes(option) ? chosen.filter((other) => other !== option) : [...chosen, option]);
  }

  /** Whether all of these options are chosen; disabled ones don't count. */
  hasAll(options: TItem[]): boolean {
    const open = options.filter(({ IsDisabled }) => !IsDisabled);
    return open.length > 0 && open.every(this.isChosen);
  }

  /** Chooses all of these options, or removes them all when they are already chosen. */
  toggleAll(options: TItem[] = this.options): void {
    if (this.isLocked) return;
    const others = this._selectedValues.filter((option) => !options.includes(option));
    const added = this.hasAll(options) ? [] : options.filter(({ IsDisabled }) => !IsDisabled);
    this.change(this.options.filter((option) => others.includes(option) || added.includes(option)));
  }

  override resetValue(event?: Event): void {
    event?.stopPropagation();
    if (!this.isLocked) this.change([]);
  }

  override readonly isChosen = (option: TItem): boolean =>
    this._values.some((value) => value === option || value === getChoiceResult(option, this.resultValue) || value === option.Value);

  private change(chosen: TItem[]): void {
    this._values = chosen.map((option) => getChoiceResult(option, this.resultValue));
    this.giveToForm(this._values);
  }
}
