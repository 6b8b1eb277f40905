/*
 * Adds a lower and an upper limit to a field's validators. The options set the limits, and the
 * validators compare them with the amount read from the control, which may be formatted text.
 */
import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';

import { readAmount } from 'corvane/core/forms/validation/validation.utils';
import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlViewModel } from './form-control.view-model';

/** A number between two limits. Subclasses may replace both checks. */
export abstract class NumberFormControlViewModel extends FormControlViewModel {
  /** Replaces the usual message when the maximum is 0, in fields with `maxValueCustomErrorMessage`. */
  static maxValueValidatorMessage?: string;

  minValue?: number | null;
  maxValue?: number | null;
  maxValueCustomErrorMessage = false;

  /**
   * An undefined limit keeps the present one, while null removes it.
   */
  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.minValue !== undefined) this.minValue = options.minValue;
    if (options.maxValue !== undefined) this.maxValue = options.maxValue;
  }

  /** The limits are read at each check, as the maximum depends on the chosen account. */
  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    // The arrow functions call the checks through `this`, so an override in a subclass takes
    // effect. Each call creates new functions; the base class has to keep the list to remove them
    // later.
    return [...super.getValidators(options), (control) => this.minValueValidator(control), (control) => this.maxValueValidator(control)];
  }

  minValueValidator({ value }: AbstractControl): ValidationErrors | null {
    const limit = this.minValue;
    const amount = readAmount(value);
    // The limit itself is allowed: with a minimum of 100, 100 passes and 99 fails. A value that
    // gives no amount passes too.
    return isNumber(limit) && amount !== undefined && amount < limit ? { minValue: { value: limit } } : null;
  }

  maxValueValidator({ value }: AbstractControl): ValidationErrors | null {
    const limit = this.maxValue;
    const amount = readAmount(value);
    if (!isNumber(limit) || amount === undefined || amount <= limit) return null;
    const message = NumberFormControlViewModel.maxValueValidatorMessage;
    // With a maximum of 100, an amount of 150 gives `{ value: 100 }`. Only a maximum of 0 can give
    // the message instead.
    return { maxValue: limit === 0 && this.maxValueCustomErrorMessage && message ? { message } : { value: limit } };
  }
}

function isNumber(limit?: number | null): limit is number {
  // Zero is a real limit, so a check for truthiness wouldn't do.
  return typeof limit === 'number' && !Number.isNaN(limit);
}
