/*
 * Holds a text with limits on its length and rows. Options feed both the fields for display and
 * the validators, and a text marked as one line loses its breaks only when the form's value is
 * made.
 */
import { ValidatorFn } from '@angular/forms';

import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';
import { maxLengthValidator, patternValidator } from './text.validators';

/** A text of several lines. */
export class TextAreaFormControlViewModel extends FormControlViewModel {
  MaxLength?: number | null;
  MinRows = 1;
  MaxRows?: number;

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.TextArea, defaultValue, options);
    this.complete(defaultValue);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.maxLength !== undefined) this.MaxLength = options.maxLength;
    if (options.maxRows !== undefined) this.MaxRows = options.maxRows;
    // Falls back to 1 whenever the new options lack `minRows`, while `MaxLength` and `MaxRows`
    // keep their former values.
    this.MinRows = options.minRows ?? 1;
  }

  override modelFormat(value: FormValue): FormValue {
    // Each run with a break or tab, together with the spaces around it, becomes one space: 'a
    // \r\n\n b' gives 'a b'. Plain double spaces stay.
    return this.ControlOptions.isOneLine && typeof value === 'string' ? value.replace(/\s*[\r\n\t]+\s*/g, ' ') : value;
  }

  /**
   * The limit is read from the options passed in, not from `MaxLength`. A `maxLength` of null or 0
   * adds no length check.
   */
  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    if (!options) return [];
    return [
      ...super.getValidators(options),
      ...(options.regexp ? [patternValidator(options.regexp)] : []),
      ...(options.maxLength ? [maxLengthValidator(options.maxLength)] : []),
    ];
  }
}
