/*
 * Models a range slider that keeps the options object it receives, next to whatever the base class
 * does with it.
 */
import { ControlEventOptions, FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';

/** Passes its options to the slider unchanged. */
export class SliderRangeFormControlViewModelV2 extends FormControlViewModel {
  Options?: FormControlOptions;

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.RangeSlider, defaultValue, options);
    this.complete(defaultValue);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    // Missing options leave the former ones in place.
    if (!options) return;
    super.setOptions(options, opts);
    // Holds the same object and not a copy, so later changes to it are visible here too.
    this.Options = options;
  }
}
