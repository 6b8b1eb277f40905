/*
 * Makes Angular validate a select again when its options are replaced, although the value of the
 * control has not changed. `validate` remembers the list it judged, and `ngDoCheck` compares it
 * with the current one in each change detection.
 */
import { Directive, DoCheck, Input } from '@angular/core';
import { AbstractControl, NG_VALIDATORS, ValidationErrors, Validator } from '@angular/forms';

import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';

/** Validates a required select by the options that it has at the moment. */
@Directive({
  selector: '[optionsvalidator]',
  providers: [{ provide: NG_VALIDATORS, useExisting: OptionsValidatorDirective, multi: true }],
})
export class OptionsValidatorDirective implements Validator, DoCheck {
  @Input({ required: true }) optionsvalidator!: SelectFormControlViewModel;

  private _judged?: unknown[];
  private _onChange: () => void = () => {};

  ngDoCheck(): void {
    const { ListItems } = this.optionsvalidator;
    // The comparison is by reference: a new array triggers validation, and before the first
    // validation nothing is triggered.
    if (this._judged && ListItems !== this._judged) this._onChange();
  }

  validate(control: AbstractControl): ValidationErrors | null {
    const { Name, ListItems } = this.optionsvalidator;
    // Without this, `ngDoCheck` would ask for validation again at every pass.
    this._judged = ListItems;
    return ValidationService.selectOptions(Name, ListItems)(control);
  }

  registerOnValidatorChange(onChange: () => void): void {
    this._onChange = onChange;
  }
}
