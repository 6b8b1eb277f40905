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
export class ChangePasswordFormViewModel extends FormBaseViewModel<ChangePasswordModel> {
  /** The policy's view of the new password. */
  PasswordStrength: PasswordStrenghtCheckResult;

  constructor(public Settings: ChangePasswordSettingsModel) {
    super(() => new ChangePasswordModel());
    this.PasswordStrength = Settings.checkStrength('');
    this.initialize();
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
    this.PasswordStrength = this.Settings.checkStrength(password);
    if (!password) return null;
    // The checklist tells of the rules that have a line in it.
    const { Errors } = this.PasswordStrength;
    if (Errors.ValidCharacters) return { ValidCharacters: { message: Errors.ValidCharacters } };
    if (!this.PasswordStrength.Valid) return { passwordPolicy: { message: '' } };
    if (this.Settings.NeedSimplePassCheck && isSimplePassword(password)) return { simple: { message: 'Пароль слишком простой' } };
    return this._isRepeated(password) ? { repeated: { message: 'Вы уже использовали этот пароль. Придумайте другой' } } : null;
  }

  private _isRepeated(password: string): boolean {
    return this.Settings.PasswordHistoryData.some(
      ({ HashAlg, Salt, HashedPassword }) => encodePassword(password, HashAlg, Salt).HashedPassword === HashedPassword,
    );
  }
}
