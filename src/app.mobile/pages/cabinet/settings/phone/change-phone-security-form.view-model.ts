import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { SMSSecurityFormViewModel } from 'corvane/security/forms/sms-security-form.view-model';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';

/** The code that proves a phone number. */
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

  /** What stands in the field now goes to the bank, or has been left for another code. */
  useCode(): void {
    this._usedCode = this.getFormValue('Code');
  }

  /** Makes room for the next code, unless it is there already. */
  forgetUsedCode(): void {
    if (this.getFormValue('Code') === this._usedCode) this.Form.reset();
  }
}
