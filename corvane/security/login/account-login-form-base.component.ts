/*
 * Gives log-in form components their two inputs, the form's view model and its progress state,
 * both optional.
 */
import { Directive, Input } from '@angular/core';

import { LoginFormViewModel } from './login-form.view-model';

export interface LoginFormStates {
  /** A log-in is in progress. */
  busy?: boolean;
}

@Directive()
export class AccountLoginFormBaseComponent {
  @Input() model?: LoginFormViewModel;
  @Input() states?: LoginFormStates;
}
