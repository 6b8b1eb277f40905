import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { SecurityViewModel } from './security.view-model';

/** A code that the bank has sent by SMS or push. */
export class SMSSecurityFormViewModel extends SecurityViewModel {
  submitText = 'Подтвердить';

  constructor(
    model: SecurityModel,
    protected readonly _options: Pick<FormControlOptions, 'placeholder'> = {},
  ) {
    super(model);
    this.initialize();
    this.announceFullCode(SecurityModuleOptions.Instance.Sms);
    this.fromModel(model);
  }

  /** A complete code is sent by itself, so the form shows no buttons. */
  get CodeAutoSubmit(): boolean {
    const { CodeAutoSubmit, CodeLength } = SecurityModuleOptions.Instance.Sms;
    return CodeAutoSubmit && Boolean(CodeLength);
  }

  override getControls(): FormControlViewModel[] {
    const { CodeFieldType, CodeLength } = SecurityModuleOptions.Instance.Sms;
    return [
      new TextFormControlViewModel('Code', '', {
        required: true,
        label: 'Код из смс',
        floatLabelMode: true,
        autofocus: true,
        // A tick would look as if the code were right.
        showValidationIcon: false,
        // The phone offers the code from the last message.
        autocomplete: 'one-time-code',
        inputType: CodeFieldType,
        inputMode: CodeFieldType === 'number' ? 'numeric' : undefined,
        maxLength: CodeLength,
        ...this._options,
      }),
    ];
  }

  /** The form has only one place for texts from the bank: a refusal replaces the message about the code. */
  override fromModel(model: SecurityModel): void {
    super.fromModel(model);
    this.Message = model.ErrorText || model.Message;
  }

  override updateModel(model: SecurityModel): void {
    model.Input = this.getFormValue('Code') ?? '';
  }
}
