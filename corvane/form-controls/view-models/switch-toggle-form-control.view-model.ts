/*
 * Turns options into the look and captions of a switch. Each call of `setOptions` changes only the
 * fields whose options are filled, so the others keep what they had. Validation goes through the
 * base class with `required` switched off.
 */
import { ValidatorFn } from '@angular/forms';

import { guid } from 'corvane/core/utils/guid';
import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';
import { SwitchToggleTypes } from './switch-toggle-types';

/** An on-off switch. The option `required` only shows a mark, as "off" is an answer, too. */
export class SwitchToggleFormControlViewModel extends FormControlViewModel {
  /**
   * Made once for each instance, so two switches with the same name still differ.
   */
  readonly id = guid();
  uiType = 'primary';
  ToggleTypeString?: string;
  /** The caption of the side "off" in a switch with two captions. */
  AdditionalLabel?: string;
  Description?: string;

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.Toggle, defaultValue, options);
    this.complete(defaultValue);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.type) this.ToggleTypeString = SwitchToggleTypes[options.type];
    // Comes after the numeric type so that the explicit text wins: type 2 alone gives 'Double',
    // but with `toggleTypeString` set that text is used.
    if (options.toggleTypeString) this.ToggleTypeString = options.toggleTypeString;
    if (options.uiType) this.uiType = options.uiType;
    if (options.additionalLabel) this.AdditionalLabel = options.additionalLabel;
    if (options.description) this.Description = options.description;
  }

  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    // Works on a copy, so the caller's `required` stays readable for the mark. Null or undefined
    // options go on to the base as they are.
    return super.getValidators(options && { ...options, required: false });
  }
}
