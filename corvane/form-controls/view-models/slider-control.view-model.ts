/*
 * Holds a number for a slider together with the settings of its track. The constructor fills the
 * gaps in the settings before it completes the control, and values pass through the same number
 * parsing on the way in and out.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';
import { FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';

export type SliderConfig = Pick<
  FormControlOptions,
  'min' | 'max' | 'step' | 'accuracy' | 'initValue' | 'needDelimiter' | 'mode' | 'message'
>;

/** A number chosen between two limits, such as the amount of a credit. */
export class SliderControlViewModel extends FormControlViewModel {
  /** The value hasn't changed since the form was created. */
  IsPristine = true;
  Config!: SliderConfig;

  constructor(name: string, defaultValue: FormValue, options: FormControlOptions | null | undefined, config: SliderConfig) {
    super(name, FormControlTypes.RangeSlider, defaultValue, options);
    this.updateConfig(defaultValue, config);
    this.complete(defaultValue);
  }

  /**
   * Writes the defaults into the caller's own object, which then becomes `Config`. Settings
   * already present win, so an object used again keeps its first `start`.
   */
  updateConfig(defaultValue: FormValue, config: SliderConfig): void {
    config.initValue ??= { start: defaultValue };
    config.step ??= getDefaultStep(config.max);
    config.accuracy ??= 0.5;
    this.Config = config;
  }

  override onChangeValue(): void {
    this.IsPristine = false;
  }

  override viewFormat(value: FormValue): FormValue {
    // Null, undefined and 0 are returned as they are, so a missing value doesn't go through the
    // parser.
    return value && parseNumber(value);
  }

  override modelFormat(value: FormValue): FormValue {
    return value && parseNumber(value);
  }
}

/** The maximum, rounded to hundreds, divided by 500. */
export function getDefaultStep(max = 0): number {
  // For example, a maximum of 1040 is rounded to 1000, which gives a step of 2.
  return (Math.round(max / 100) * 100) / 500;
}
