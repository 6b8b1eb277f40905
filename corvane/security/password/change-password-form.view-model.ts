import { ValidationErrors } from '@angular/forms';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { encodePassword } from 'corvane/security/session/encode-password';
import { ChangePasswordSettingsModel } from './change-password-settings.model';
import { isSimplePassword } from './is-simple-password';
import { PasswordStrenghtCheckResult } from './password-strength';

export class ChangePasswordModel {
  OldPassword = '';
  NewPassword = '';
}

/** The form with which users change their password: the old one, the new one, and the new one again. */
export class ChangePasswordFormViewModel extends FormBaseViewModel<
  ChangePasswordModel,
  'OldPassword' | 'NewPassword' | 'RepeatNewPassword'
> {
  /** How the new password meets the rules; its conditions are listed under the field. */
  PasswordStrength: PasswordStrenghtCheckResult;

  constructor(public Settings: ChangePasswordSettingsModel) {
    super(() => new ChangePasswordModel());
    this.PasswordStrength = this._checkStrength('');
    this.initialize();
    // If all listed rules are met, the error can only be another one, so it is shown at once.
    this.valueChanges('NewPassword').subscribe((password) => {
      if (password && this.PasswordStrength.Conditions.every(({ passed }) => passed)) this.ControlsMap.NewPassword.markAsTouched();
    });
  }

  getControls(): FormControlViewModel[] {
    const isNew = {
      required: true,
      inputType: 'password',
      autocomplete: 'new-password',
      floatLabelMode: true,
      showValidationIcon: false,
    } as const;
    return [
      new TextFormControlViewModel('OldPassword', '', { ...isNew, autocomplete: 'current-password', label: 'Текущий пароль' }),
      new TextFormControlViewModel('NewPassword', '', {
        ...isNew,
        label: 'Новый пароль',
        customValidators: ({ value }) => this._checkPassword(value ?? ''),
      }),
      new TextFormControlViewModel('RepeatNewPassword', '', { ...isNew, label: 'Повторите новый пароль' }),
    ];
  }

  /** True as well while the repeated password is empty. */
  get EqualPasswords(): boolean {
    const repeated = this.getFormValue('RepeatNewPassword');
    return !repeated || repeated === this.getFormValue('NewPassword');
  }

  /** The form is valid, and both new passwords are the same. */
  get CanSubmit(): boolean {
    return this.Form.valid && this.EqualPasswords;
  }

  override updateModel(model: ChangePasswordModel): void {
    model.OldPassword = this.getFormValue('OldPassword') ?? '';
    model.NewPassword = this.getFormValue('NewPassword') ?? '';
  }

  private _checkPassword(password: string): ValidationErrors | null {
    this.PasswordStrength = this._checkStrength(password);
    if (!password) return null;
    const { Errors, Conditions } = this.PasswordStrength;
    if (Errors.ValidCharacters) return { ValidCharacters: { message: Errors.ValidCharacters } };
    // No text, as the list under the field shows which rules aren't met.
    if (Conditions.some(({ required, passed }) => required && !passed)) return { passwordPolicy: { message: '' } };
    return this._isRepeated(password) ? { repeated: { message: 'Вы уже использовали этот пароль. Придумайте другой' } } : null;
  }

  /** Lists every rule that can refuse a password. Rules that can't be met with the allowed characters are left out. */
  private _checkStrength(password: string): PasswordStrenghtCheckResult {
    const { PasswordAllowedSymbols: allowed, NeedSimplePassCheck } = this.Settings;
    const result = this.Settings.checkStrength(password);
    const possible = allowed && this.Settings.checkStrength(allowed).Conditions;
    result.Conditions = result.Conditions.filter(({ required }, place) => required || !possible || possible[place].passed);
    if (NeedSimplePassCheck)
      result.Conditions.push({
        name: 'Simple',
        required: true,
        passed: !isSimplePassword(password),
        message: 'не только 12345, qwerty или повторы',
      });
    return result;
  }

  private _isRepeated(password: string): boolean {
    return this.Settings.PasswordHistoryData.some(
      ({ HashAlg, Salt, HashedPassword }) => encodePassword(password, HashAlg, Salt).HashedPassword === HashedPassword,
    );
  }
}
