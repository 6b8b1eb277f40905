import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';

/** A checkbox; a required one must be ticked. */
export class CheckboxFormControlViewModel extends FormControlViewModel {
  /** The field's name in error messages, as the label is often a whole sentence with markup. */
  ErrorTitle?: string;
  /** Only some of the items that the checkbox stands for are chosen. */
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
