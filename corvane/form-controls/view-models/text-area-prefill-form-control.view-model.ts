/*
 * Joins a fixed beginning with the user's text for display and counting, while the control holds
 * the user's part alone. Both the setter of the beginning and the changes of the value lead to a
 * new count, so `SymbolsCount` follows the combined text.
 */
import { ValidatorFn } from '@angular/forms';

import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';
import { patternValidator } from './text.validators';

/** A text with a beginning that the form sets and the user can't change. The form's value is only the user's part. */
export class TextAreaPrefillFormControlViewModel extends FormControlViewModel {
  MaxLength?: number | null;
  MinRows = 1;
  MaxRows?: number;
  SymbolsCount = 0;
  private _prefillPart = '';

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.TextArea, defaultValue, options);
    // Must come after `super`, because the initializer of `_prefillPart` runs only then and would
    // wipe an earlier text.
    this.PrefillPart = options?.prefillPart ?? '';
    this.complete(defaultValue);
    // The setter returns early for an empty beginning, and otherwise counts before `complete` has
    // run, so the count is taken once more at the end.
    this.calculateSymbolsCount();
  }

  get PrefillPart(): string {
    return this._prefillPart;
  }
  set PrefillPart(text: string) {
    if (typeof text !== 'string' || text === this._prefillPart) return;
    this._prefillPart = text;
    // Validators run again although the user's part is the same, and Angular emits a value change
    // by default.
    this.Control.updateValueAndValidity();
    this.calculateSymbolsCount();
  }

  get CombinedValue(): string {
    // An empty control counts as no text, so the word 'null' never gets into the result.
    return this.PrefillPart + (this.CurrentValue ?? '');
  }

  calculateSymbolsCount(): void {
    // With the beginning 'Pay: ' and the user's text 'rent' this gives 5 + 4 = 9. Length is in
    // UTF-16 units, so many emoji count as two or more.
    this.SymbolsCount = this.CombinedValue.length;
  }

  override setValue(value: FormValue, change = true, markAsTouched = true): void {
    super.setValue(value, change, markAsTouched);
    this.calculateSymbolsCount();
  }

  override onChangeValue(): void {
    this.calculateSymbolsCount();
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.maxLength !== undefined) this.MaxLength = options.maxLength;
    if (options.minRows !== undefined) this.MinRows = options.minRows;
    if (options.maxRows !== undefined) this.MaxRows = options.maxRows;
  }

  /**
   * The pattern is checked against the control's value, which lacks the beginning, so it must
   * describe the user's part only.
   */
  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    if (!options) return [];
    return [...super.getValidators(options), ...(options.regexp ? [patternValidator(options.regexp)] : [])];
  }
}
