import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { SMSSecurityFormViewModel } from 'corvane/security/forms/sms-security-form.view-model';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';

/** The field for the code that confirms a phone number. */
export class ChangePhoneSecurityFormViewModel extends SMSSecurityFormViewModel {
  override submitText = 'Подписать и отправить';

  private _usedCode?: string;

  constructor() {
    super(new SecurityModel(SecurityTypes.INPUT_CODE), { placeholder: '' });
  }

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Code', '', {
        required: true,
        floatLabelMode: true,
        label: 'Пароль из SMS',
        autofocus: true,
        autocomplete: 'one-time-code',
        showValidationIcon: false,
        inputType: SecurityModuleOptions.Instance.Sms.CodeFieldType,
        ...this._options,
      }),
    ];
  }

  /** The page always has a button, so a complete code stays open for corrections. */
  protected override announceFullCode(): void {}

  /** Remembers the entered code as used: it is being sent, or the user has asked for another one. */
  useCode(): void {
    this._usedCode = this.getFormValue('Code');
  }

  /** Clears the used code, unless the next one has already been filled in. */
  forgetUsedCode(): void {
    if (this.getFormValue('Code') === this._usedCode) this.Form.reset();
  }
}
