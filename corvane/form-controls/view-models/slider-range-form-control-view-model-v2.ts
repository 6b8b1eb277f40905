/*
 * Hands the slider the options object as it came, without filling in defaults.
 */
import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';

/** Passes its options to the slider unchanged. */
export class SliderRangeFormControlViewModelV2 extends FormControlViewModel {
  Options?: FormControlOptions;

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.RangeSlider, defaultValue, options);
    this.complete(defaultValue);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    // The same object is kept, not a copy, and new options replace the former ones here instead of
    // being merged. Empty options return earlier and leave the former object.
    this.Options = options;
  }
}
