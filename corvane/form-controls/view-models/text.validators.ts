import { ValidatorFn } from '@angular/forms';

import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { checkTwoControlsValueEqualValidator, regCheckSummBikAccountValidator } from './control-pair.validators';
import { FormControlOptions } from './form-control.options';

/**
 * Works like the framework's pattern check, for typed texts and for chosen items. It removes the global flag, with which every second check
 * would fail.
 */
export function patternValidator(regexp: string | RegExp): ValidatorFn {
  const pattern = typeof regexp === 'string' ? new RegExp(`^(?:${regexp})$`) : new RegExp(regexp.source, regexp.flags.replace(/[gy]/g, ''));
  return ({ value }) => {
    const text = textOf(value);
    return !text || pattern.test(text) ? null : { pattern: { requiredPattern: pattern.source, actualValue: text } };
  };
}

export function minLengthValidator(minLength: number): ValidatorFn {
  return ({ value }) => {
    const actualLength = textOf(value).length;
    return !actualLength || actualLength >= minLength ? null : { minlength: { requiredLength: minLength, actualLength } };
  };
}

export function maxLengthValidator(maxLength: number): ValidatorFn {
  return ({ value }) => {
    const actualLength = textOf(value).length;
    return actualLength <= maxLength ? null : { maxlength: { requiredLength: maxLength, actualLength } };
  };
}

/** The validators that a text field gets from its options, in addition to those that all controls have. */
export function getTextValidators(options: FormControlOptions): ValidatorFn[] {
  const validators: ValidatorFn[] = [];
  if (options.minLength) validators.push(minLengthValidator(options.minLength));
  if (options.maxLength) validators.push(maxLengthValidator(options.maxLength));
  if (options.regexp) validators.push(patternValidator(options.regexp));
  if (options.accbik) validators.push(regCheckSummBikAccountValidator(options.accbik));
  if (options.checkTwoControlsValueEqual) validators.push(checkTwoControlsValueEqualValidator(options.checkTwoControlsValueEqual));
  return validators;
}
