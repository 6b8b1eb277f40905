/*
 * Shows the login form, the change of an expired password and the session warning. The password
 * screen appears twice with separate models, one untouched and one filled with values that break
 * the rules, and both come from passwordForm, so their settings are the same.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';
import { AccountLoginFormComponent } from 'corvane/security/login/account-login-form.component';
import { LoginFormViewModel } from 'corvane/security/login/login-form.view-model';
import { ChangePasswordFormViewModel } from 'corvane/security/password/change-password-form.view-model';
import { ChangePasswordSettingsModel } from 'corvane/security/password/change-password-settings.model';
import { PasswordExpiredCorporateMobileComponent } from 'corvane/security/password/password-expired-corporate-mobile.component';
import { SessionWarningComponent } from 'corvane/security/session/session-warning.component';
import { DevStateComponent } from '../dev-state.component';

@Component({
  selector: 'login-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccountLoginFormComponent, DevStateComponent, PasswordExpiredCorporateMobileComponent, SessionWarningComponent],
  template: `
    <dev-state name="account-login-form"><account-login-form [model]="login" /></dev-state>
    <dev-state name="Смена пароля: пусто"><password-expired-corporate-mobile [model]="empty" /></dev-state>
    <dev-state name="Смена пароля: ошибки"><password-expired-corporate-mobile [model]="wrong" /></dev-state>
    <dev-state name="Сессия скоро закончится"><session-warning /></dev-state>
  `,
})
export class LoginShowcaseComponent {
  readonly login = new LoginFormViewModel();
  readonly empty = passwordForm();
  /**
   * The new password contains a letter that is absent from the allowed symbols, and the repeated
   * one differs from it, so more than one rule is broken at once.
   */
  readonly wrong = passwordForm('demo', 'Secretо-7', 'Secret');
}

/**
 * Values are given in the order old, new, repeated. The password switches are passed as the text
 * 'true', not as booleans.
 */
function passwordForm(...values: string[]): ChangePasswordFormViewModel {
  const form = new ChangePasswordFormViewModel(
    new ChangePasswordSettingsModel(
      { passwordHashAlg: HashAlgTypes.sha256 },
      { usePasswordDigits: 'true', usePasswordDifferentRegister: 'true', passwordAllowedSymbols: 'Secret0123456789-' },
    ),
  );
  // A missing or empty value is skipped, so without arguments setFormValue is not called at all
  // and the form stays as constructed.
  (['OldPassword', 'NewPassword', 'RepeatNewPassword'] as const).forEach(
    (name, index) => values[index] && form.setFormValue(name, values[index]),
  );
  return form;
}
