/*
 * Holds the settings of a one-line text field and supplies the checks for its value. The
 * constructor passes the options to the base class and then completes the setup; setOptions merges
 * options into the fields, and getValidators joins the base checks with those for texts.
 */
import { ValidatorFn } from '@angular/forms';

import { ControlEventOptions, FormControlOptions, KwMaskOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';
import { getTextValidators } from './text.validators';

/** A text of one line. */
export class TextFormControlViewModel extends FormControlViewModel {
  MaxLength?: number | null;
  KwMask?: KwMaskOptions | null;
  /** The characters that the field removes. */
  RegexpReplaceMask?: string | RegExp | null;
  InputType: NonNullable<FormControlOptions['inputType']> = 'text';
  InputMode?: FormControlOptions['inputMode'];
  Autocomplete?: string;
  HideTogglePasswordVisibleIcon = false;
  withClear = false;

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.Text, defaultValue, options);
    // Has to come after super: the field initialisers run when super returns and put fields such
    // as InputType back to their defaults, whatever was written to them before.
    this.complete(defaultValue);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    // An option that is left out keeps the former value, but null replaces it: { maxLength: null }
    // turns a MaxLength of 20 into null.
    if (options.maxLength !== undefined) this.MaxLength = options.maxLength;
    if (options.kwMask !== undefined) this.KwMask = options.kwMask;
    if (options.regexpReplaceMask !== undefined) this.RegexpReplaceMask = options.regexpReplaceMask;
    if (options.inputType) this.InputType = options.inputType;
    if (options.inputMode) this.InputMode = options.inputMode;
    if (options.autocomplete) this.Autocomplete = options.autocomplete;
    if (options.hideTogglePasswordVisibleIcon !== undefined)
      this.HideTogglePasswordVisibleIcon = Boolean(options.hideTogglePasswordVisibleIcon);
    if (options.withClear !== undefined) this.withClear = Boolean(options.withClear);
  }

  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    // Without options the list is empty and lacks the base class's validators, too.
    return options ? [...super.getValidators(options), ...getTextValidators(options)] : [];
  }
}
