import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';

/** A checkbox; a required one must be ticked. */
export class CheckboxFormControlViewModel extends FormControlViewModel {
  /** Names the field in validation messages: the label is often a whole sentence with markup. */
  ErrorTitle?: string;
  /** Some, but not all, of what the box stands for is ticked. */
  Indeterminate = false;

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.Checkbox, defaultValue, options);
    this.complete(defaultValue);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.errorTitle) this.ErrorTitle = options.errorTitle;
  }

  setIndeterminate(indeterminate: boolean): void {
    this.Indeterminate = indeterminate;
  }
}
