/*
 * Holds the state of both steps of restoring access: the employee's data with a captcha answer,
 * then a nested form for the code. The controls are copied into a RestoreEmployeeModel for the
 * first request. Once that is accepted, setSecurityForm() stores the nested form and its
 * confirmation together, and toSecurityModel() joins them for the second request. Message belongs
 * to the first step and CodeError to the second.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { RestoreEmployeeCaptchaModel } from 'corvane/security/restore/restore-employee-captcha.model';
import { RestoreEmployeeConfirmModel } from './restore-employee-confirm.model';
import { RestoreEmployeeModel } from 'corvane/security/restore/restore-employee.model';

/** The form to restore a forgotten login or password: first the user's data, then the code from the SMS. */
export class RestoreEmployeeFormViewModel extends FormBaseViewModel<RestoreEmployeeModel> {
  Message = '';
  CodeError: unknown = '';
  Success = false;
  CaptchaModel?: RestoreEmployeeCaptchaModel;
  SecurityForm?: SecurityViewModel;

  private _confirmation?: RestoreEmployeeConfirmModel;

  constructor() {
    super(() => new RestoreEmployeeModel());
    // Called after super() has returned, so the field initializers of this class have already run
    // by then.
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('FullName', '', { required: true, label: 'ФИО полностью' }),
      new TextFormControlViewModel('DocNum', '', { required: true, label: 'Номер паспорта', maxLength: 4, inputMode: 'numeric' }),
      new TextFormControlViewModel('SecretWord', '', { required: true, label: 'Кодовое слово' }),
      new TextFormControlViewModel('AccNumber', '', { label: 'Расчетный счет', inputMode: 'numeric' }),
      new TextFormControlViewModel('Inn', '', { label: 'ИНН компании', inputMode: 'numeric' }),
      new TextFormControlViewModel('CaptchaAnswer', '', { required: true, label: 'Символы с картинки' }),
    ];
  }

  override updateModel(model: RestoreEmployeeModel): void {
    // Control names double as property names of the model, so renaming a control changes which
    // property is filled. A null or undefined value becomes an empty string.
    for (const { Name } of this.Controls) Object.assign(model, { [Name]: this.getFormValue(Name) ?? '' });
    // The encoded captcha has no control of its own, and it stays undefined until a captcha has
    // been set.
    model.CaptchaEncodedAnswer = this.CaptchaModel?.EncodedCaptcha;
  }

  /** Empties the answer, as it belongs to the former captcha. */
  setCaptchaModel(captcha: RestoreEmployeeCaptchaModel): void {
    this.CaptchaModel = captcha;
    this.ControlsMap['CaptchaAnswer'].setValue('');
  }

  setSecurityForm(form: SecurityViewModel, confirmation: RestoreEmployeeConfirmModel): void {
    this.SecurityForm = form;
    this._confirmation = confirmation;
  }

  toSecurityModel(): RestoreEmployeeConfirmModel {
    // The stored confirmation is reused for each attempt, so the ids of the request stay the same
    // and just the code changes.
    const confirmation = this._confirmation ?? new RestoreEmployeeConfirmModel();
    confirmation.AuthCode = String(this.SecurityForm?.getFormValue('Code') ?? '');
    return confirmation;
  }

  setSuccess(): void {
    this.Success = true;
  }

  /** Lets the user enter another code. */
  restart(): void {
    // Resets just the nested form. The confirmation is kept, so the next code is sent for the same
    // request.
    this.SecurityForm?.reset();
  }
}
