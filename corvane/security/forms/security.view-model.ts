import { asapScheduler, observeOn, Subject, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';

/** The form in which the user confirms something. Each kind of confirmation has a subclass; this one has no fields. */
export class SecurityViewModel<TModel extends SecurityModel = SecurityModel> extends FormBaseViewModel<TModel> {
  /** Emits when the answer is complete and can be sent without a tap. */
  readonly OnValid = new Subject<boolean>();
  readonly OnRefused = new Subject<void>();
  /** The request for a new code has failed, so the user can repeat it at once. */
  readonly OnRefreshFailed = new Subject<void>();
  /** The bank's text for the user. */
  Message = '';
  /** The reason why the last answer was refused. */
  ErrorText = '';
  AttemptsCount?: number;
  LeftAttempts?: number;

  constructor(readonly SecurityModel: TModel) {
    super(() => SecurityModel);
    this.setForm();
  }

  /** The views choose the form by this type. */
  get TypeCode(): SecurityTypes | undefined {
    return this.SecurityModel.Type;
  }

  get LastAttempt(): boolean {
    return this.LeftAttempts === 1;
  }

  /** How many seconds the user has to answer. */
  get Timeout(): number {
    return Number(this.SecurityModel.Timeout) || SecurityModuleOptions.Instance.Sms.Timeout;
  }

  override initialize(data?: FormValue): void {
    super.initialize(data);
    const code = this.getControl('Code');
    // An empty field isn't an error before the form is submitted. Angular marks it as touched only after this event.
    code?.OnBlur.pipe(observeOn(asapScheduler), takeUntil(this.takeUntil$)).subscribe(() => {
      if (!code.getValue()) code.Control.markAsUntouched();
    });
  }

  getControls(): FormControlViewModel[] {
    return [];
  }

  /** Updates the form from the bank's answer. After a refusal the field is emptied and can be edited again. */
  override fromModel(model: SecurityModel): void {
    this.Message = model.Message;
    this.ErrorText = model.ErrorText;
    this.AttemptsCount = model.AttemptsCount;
    this.LeftAttempts = model.LeftAttempts;
    if (!model.ErrorText) return;
    this.getControl('Code')?.resetValue();
    this.setFormReadonly(false, false);
    this.OnRefused.next();
  }

  /** While the answer is being checked, it can't be changed or sent again. */
  setChecking(checking: boolean): void {
    this.Loading = checking;
    for (const control of this.Controls) control.setDisabled(checking, { emitEvent: false });
    // A code that submits itself has no button: when its request is lost, the user enters it again.
    if (!checking) this.setFormReadonly(false, false);
  }

  override reset(): void {
    super.reset();
    this.setFormReadonly(false, false);
  }

  /** With automatic submission, a complete code makes the field read-only, and `OnValid` emits. */
  protected announceFullCode(options: { CodeLength?: number; CodeAutoSubmit: boolean }): void {
    this.valueChanges('Code')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((code: string | null) => {
        const control = this.ControlsMap['Code'];
        const { CodeLength, CodeAutoSubmit } = options;
        if (control.Readonly || !code || !CodeLength || !CodeAutoSubmit || code.length !== CodeLength) return;
        control.setReadonly(true, { emitEvent: false });
        this.OnValid.next(true);
      });
  }
}
