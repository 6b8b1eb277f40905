import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { PayControlSecurityModel } from 'corvane/security/core/pay-control-security.model';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { SecurityViewModel } from './security.view-model';

/** A confirmation in the PayControl application, or with the password that it shows when the phone is offline. */
export class PayControlSecurityFormViewModel extends SecurityViewModel<PayControlSecurityModel> {
  IsOfflineConfirm = false;
  /** The address of a QR code for the application. */
  QrCode?: string;
  /** The state of the transaction. */
  State?: string;

  constructor(model: PayControlSecurityModel) {
    super(model);
    this.initialize();
    this.announceFullCode(SecurityModuleOptions.Instance.PayControl);
    this.fromModel(model);
  }

  override getControls(): FormControlViewModel[] {
    const { CodeLength, CodeFieldType, CodeFieldMask } = SecurityModuleOptions.Instance.PayControl;
    return [
      new TextFormControlViewModel('Code', '', {
        required: true,
        floatLabelMode: true,
        label: 'Пароль из приложения PayControl',
        autocomplete: 'one-time-code',
        placeholder: 'Введите пароль',
        autofocus: true,
        showValidationIcon: false,
        maxLength: CodeLength,
        inputType: CodeFieldType,
        kwMask: CodeFieldMask ? { mask: CodeFieldMask } : null,
      }),
    ];
  }

  /** The user wants to enter the application's password instead. */
  setOfflineConfirm(): void {
    this.IsOfflineConfirm = true;
  }

  setState(state?: string): void {
    this.State = state;
  }

  override fromModel(model: PayControlSecurityModel): void {
    super.fromModel(model);
    const picture = model.Transaction?.QrCode;
    if (picture && picture !== 'null') this.QrCode = `data:image/gif;base64,${picture}`;
  }

  override updateModel(model: PayControlSecurityModel): void {
    model.Input = this.getFormValue('Code') ?? '';
  }
}
