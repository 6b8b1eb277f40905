/*
 * Carries a value through the form without showing it, with the validators that its options ask
 * for.
 */
import { FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';

/** A value of the form without a visible field. */
export class HiddenFormControlViewModel extends FormControlViewModel {
  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.Hidden, defaultValue, options);
    // The base constructor sets no validators; this call does.
    this.complete(defaultValue);
  }
}
