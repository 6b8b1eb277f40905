/*
 * Declares the inputs that the registration forms have in common; the default model requires the
 * fields of defaultRegisterFormConfig.
 */
import { Directive, Input } from '@angular/core';

import { RegisterFormViewModel } from './register-form.view-model';

export interface RegisterFormStates {
  /** The registration is being sent. */
  busy?: boolean;
}

@Directive()
export class AccountRegisterFormBaseComponent {
  @Input() model = new RegisterFormViewModel();
  @Input() states?: RegisterFormStates;
}
