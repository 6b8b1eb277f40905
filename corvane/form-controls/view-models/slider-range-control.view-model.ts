/*
 * Serves a slider with one value or with a pair of limits, and `useRange` decides which. The
 * settings are completed and kept in `Options` before the control is completed; both directions of
 * formatting share one method.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';
import { FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';
import { getDefaultStep } from './slider-control.view-model';

/** A number between two limits or, with the option `useRange`, an object with `min` and `max`. */
export class SliderRangeControlViewModel extends FormControlViewModel {
  IsPristine = true;
  Options!: FormControlOptions;

  constructor(name: string, defaultValue: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.RangeSlider, defaultValue, options);
    this.updateConfig(defaultValue, options);
    this.complete(defaultValue);
  }

  /**
   * Changes the caller's object in place and fills only what is null or undefined, so `useInputs:
   * false` stays. Without options a new object is made.
   */
  updateConfig(defaultValue: FormValue, options?: FormControlOptions | null): void {
    const completed = options ?? {};
    // Only a real number becomes the start; for a range object or a text, `initValue` stays as
    // given.
    if (typeof defaultValue === 'number') completed.initValue ??= { start: defaultValue };
    completed.step ??= getDefaultStep(completed.max);
    completed.accuracy ??= 0.5;
    completed.useInputs ??= true;
    this.Options = completed;
  }

  override onChangeValue(): void {
    this.IsPristine = false;
  }

  override viewFormat(value: FormValue): FormValue {
    return this.format(value);
  }

  override modelFormat(value: FormValue): FormValue {
    return this.format(value);
  }

  /**
   * A range passes through untouched, as an object can't be parsed as one number.
   */
  private format(value: FormValue): FormValue {
    // The base constructor formats a value before there are `Options`.
    return (this.Options?.useRange ?? this.ControlOptions.useRange) ? value : value && parseNumber(value);
  }
}
