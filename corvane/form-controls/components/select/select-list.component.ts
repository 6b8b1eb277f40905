/*
 * Holds what a select list shares with Angular forms: the callbacks, the lock and the inputs for
 * its looks. The form writes values through `writeValue`, and a subclass sends the user's choice
 * back through `giveToForm`. Locking has two sources, the `readonly` input and the form's disabled
 * state, and either is enough.
 */
import { booleanAttribute, Directive, EventEmitter, Input, Output } from '@angular/core';
import { ControlValueAccessor } from '@angular/forms';

import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

/** A list of options that belongs to a control. Subclasses decide how many options can be chosen. */
@Directive()
export abstract class SelectListComponent<TItem extends SelectItemModel = SelectItemModel> implements ControlValueAccessor {
  @Input() options: TItem[] = [];
  @Input() resultValue = 'object';
  @Input() label = '';
  @Input({ transform: booleanAttribute }) isAllowClear = false;
  @Input({ transform: booleanAttribute }) showDescription = false;
  @Input({ transform: booleanAttribute }) readonly = false;
  /** Emits whether the user has the list open or focused. */
  @Output() readonly focusChange = new EventEmitter<boolean>();

  _placeholder = '';

  private _isDisabled = false;
  /**
   * These do nothing until the form registers its own callbacks, so the list also works without a
   * form.
   */
  private _onChange: (value: FormValue) => void = () => {};
  private _onTouched: () => void = () => {};

  @Input() set placeholder(placeholder: string | null | undefined) {
    this._placeholder = placeholder ?? '';
  }

  get isLocked(): boolean {
    return this.readonly || this._isDisabled;
  }

  get IsClearVisible(): boolean {
    return this.isAllowClear && !this.isLocked && !this.isEmpty;
  }

  abstract get isEmpty(): boolean;
  /**
   * A property and not a method, so that a subclass can use an arrow function and callers can pass
   * it on, as in `findIndex(list.isChosen)`, without losing `this`.
   */
  abstract readonly isChosen: (option: TItem) => boolean;

  abstract writeValue(value: FormValue): void;
  abstract selectValue(option: TItem): void;
  abstract resetValue(event?: Event): void;

  registerOnChange(onChange: (value: FormValue) => void): void {
    this._onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this._onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this._isDisabled = isDisabled;
  }

  /**
   * For changes by the user. Calling it from `writeValue` would report the form's own value back
   * and mark the control as touched.
   */
  protected giveToForm(value: FormValue): void {
    this._onChange(value);
    this._onTouched();
  }
}
