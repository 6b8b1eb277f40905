import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';

import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlViewModel } from './form-control.view-model';

/** A number between two limits. Subclasses may replace both checks. */
export abstract class NumberFormControlViewModel extends FormControlViewModel {
  /** Stands in for the usual message of a maximum of 0, in the fields that ask for it. */
  static maxValueValidatorMessage?: string;

  minValue?: number | null;
  maxValue?: number | null;
  maxValueCustomErrorMessage = false;

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.minValue !== undefined) this.minValue = options.minValue;
    if (options.maxValue !== undefined) this.maxValue = options.maxValue;
  }

  /** The limits are read at each check: choosing another account changes the maximum. */
  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    return [...super.getValidators(options), (control) => this.minValueValidator(control), (control) => this.maxValueValidator(control)];
  }

  minValueValidator({ value }: AbstractControl): ValidationErrors | null {
    const limit = this.minValue;
    return isNumber(limit) && readNumber(value) < limit ? { minValue: { value: limit } } : null;
  }

  maxValueValidator({ value }: AbstractControl): ValidationErrors | null {
    const limit = this.maxValue;
    if (!isNumber(limit) || !(readNumber(value) > limit)) return null;
    const message = NumberFormControlViewModel.maxValueValidatorMessage;
    return { maxValue: limit === 0 && this.maxValueCustomErrorMessage && message ? { message } : { value: limit } };
  }
}

function isNumber(limit?: number | null): limit is number {
  return typeof limit === 'number' && !Number.isNaN(limit);
}

/** After typing the control may hold a number, after `setValue` it holds formatted text; an empty field compares with nothing. */
function readNumber(value: unknown): number {
  return typeof value === 'number'
    ? value
    : parseFloat(
        String(value ?? '')
          .replace(/\s/g, '')
          .replace(',', '.'),
      );
}
