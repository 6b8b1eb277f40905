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
  /** The policy's view of the new password; its conditions are the checklist under the field. */
  PasswordStrength: PasswordStrenghtCheckResult;

  constructor(public Settings: ChangePasswordSettingsModel) {
    super(() => new ChangePasswordModel());
    this.PasswordStrength = this._checkStrength('');
    this.initialize();
    // With every line ticked off, a refusal that has no line tells its reason at once.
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

  /** An empty repeat differs from nothing yet. */
  get EqualPasswords(): boolean {
    const repeated = this.getFormValue('RepeatNewPassword');
    return !repeated || repeated === this.getFormValue('NewPassword');
  }

  /** Everything is filled in and both new passwords are the same. */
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
    // The checklist tells of the rules that have a line in it.
    if (Conditions.some(({ required, passed }) => required && !passed)) return { passwordPolicy: { message: '' } };
    return this._isRepeated(password) ? { repeated: { message: 'Вы уже использовали этот пароль. Придумайте другой' } } : null;
  }

  /** Every rule that can refuse a password has its line, and no line asks for what the allowed characters can't give. */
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
