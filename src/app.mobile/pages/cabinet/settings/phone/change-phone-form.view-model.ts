/*
 * Collects what the user enters to change a phone number and copies it into a ChangePhoneModel.
 * The answer in AccessOldPhone decides whether the three identity fields are required. Id and
 * SecurityForm aren't controls: the page sets them as the bank's answers come in, and this form
 * carries them to the request that confirms a code.
 */
import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { AccessOldPhone, ChangePhoneModel } from './change-phone.model';
import { ChangePhoneSecurityFormViewModel } from './change-phone-security-form.view-model';

/**
 * These names must match both the controls and the properties of ChangePhoneModel.
 */
const fields = ['AccessOldPhone', 'OldPhone', 'NewPhone', 'FullName', 'DocNum', 'SecretWord'] as const;

/** The user's answers about the old and the new number, with the code that confirms it. */
export class ChangePhoneFormViewModel extends FormBaseViewModel<ChangePhoneModel> {
  /** The id of the change request, set when the bank has received it. */
  Id?: string;
  /** Created when the bank has sent a code. */
  SecurityForm?: ChangePhoneSecurityFormViewModel;

  constructor() {
    super(() => new ChangePhoneModel());
    this.initialize();
    // The answer starts as Yes and the identity fields start as optional, so the two agree before
    // the first change.
    this.valueChanges('AccessOldPhone')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((access: AccessOldPhone) => this._requireIdentity(access === AccessOldPhone.No));
  }

  getControls(): FormControlViewModel[] {
    const identity = { floatLabelMode: true, showValidationIcon: false };
    return [
      new HiddenFormControlViewModel('AccessOldPhone', AccessOldPhone.Yes),
      new HiddenFormControlViewModel('OldPhone', ''),
      new PhoneFormControlViewModel('NewPhone', '', { required: true, floatLabelMode: true, label: 'Новый номер телефона' }),
      new TextFormControlViewModel('FullName', '', { ...identity, label: 'Фамилия, имя и отчество', maxLength: 150, autocomplete: 'name' }),
      new TextFormControlViewModel('DocNum', '', { ...identity, label: 'Серия и номер паспорта', maxLength: 20, inputMode: 'numeric' }),
      new TextFormControlViewModel('SecretWord', '', { ...identity, label: 'Кодовое слово', maxLength: 30, autocomplete: 'off' }),
    ];
  }

  override updateModel(model: ChangePhoneModel): void {
    // A null or undefined value becomes an empty string; AccessOldPhone keeps its number, which
    // toDto compares.
    Object.assign(model, Object.fromEntries(fields.map((field) => [field, this.getFormValue(field) ?? ''])));
  }

  /**
   * Works both ways: No (2) makes the three fields required, a return to Yes (1) makes them
   * optional again.
   */
  private _requireIdentity(required: boolean): void {
    for (const name of ['FullName', 'DocNum', 'SecretWord']) this.ControlsMap[name].replaceOptions({ required }, { emitEvent: false });
  }
}
