/*
 * Provides the common part of the borrower forms and small factories for their controls. The
 * constructor builds the controls through the subclass's getControls and then fills them from the
 * known model, while updateModel carries the values back. Names tie it all together: they lead to
 * the model's fields, and the prefix "Consent" separates the consents from the data.
 */
import dayjs from 'dayjs';

import { BorrowerModel } from 'corvane/approved-credit/data/approved-credit-borrower.models';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankNow, getBankToday } from 'corvane/core/utils/calendar.utils';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

/**
 * With equal lengths a half-typed number isn't accepted: digits(4) gives the mask "9999" with a
 * minimum and a maximum of 4.
 */
const digits = (length: number): FormControlOptions => ({
  inputMode: 'numeric',
  kwMask: { mask: '9'.repeat(length), unMask: true },
  minLength: length,
  maxLength: length,
});

/**
 * The options are spread last, so a caller can replace the defaults, as with required: false, or
 * the maximum of 255 that digits lowers.
 */
export const text = (name: string, label: string, options: FormControlOptions = {}) =>
  new TextFormControlViewModel(name, null, { label, required: true, floatLabelMode: true, maxLength: 255, ...options });

export const email = (name: string, label: string) =>
  text(name, label, { inputMode: 'email', customValidators: ValidationService.getEmailValidatorFunction() });

export const phone = (name: string) =>
  new PhoneFormControlViewModel(name, null, { label: 'Телефон', required: true, floatLabelMode: true });

export const consent = (name: string, label: string) =>
  new CheckboxFormControlViewModel(name, false, { label, errorTitle: 'Согласие', required: true });

/** The form of a person who answers for the credit. Each control fills the model's field of the same name, there with a small first letter. */
export abstract class BorrowerFormViewModel<TModel extends BorrowerModel> extends FormBaseViewModel<TModel> {
  constructor(modelFactory: () => TModel, known: TModel) {
    super(modelFactory);
    // The controls must exist before fromModel sets their values. Both calls run inside the
    // subclass's super(), so getControls and fromModel there can't rely on fields that the
    // subclass sets itself.
    this.initialize();
    this.fromModel(known);
  }

  /** What the last step asks for. */
  get consents(): FormControlViewModel[] {
    return this.Controls.filter(({ Name }) => Name.startsWith('Consent'));
  }

  /** What the form shows of the borrower. */
  get data(): FormControlViewModel[] {
    return this.Controls.filter(({ Name }) => !Name.startsWith('Consent'));
  }

  /**
   * The department code counts its hyphen, six digits and one sign, hence the length of 7.
   */
  override getControls(): FormControlViewModel[] {
    const past = { required: true, floatLabelMode: true, maxDate: getBankNow };
    return [
      text('FullName', 'ФИО', { customValidators: ValidationService.checkFio() }),
      new DateFormControlViewModel('BirthDate', null, {
        ...past,
        label: 'Дата рождения',
        // Replaces the maxDate of past, as it comes after the spread, and so keeps the borrower at
        // least 18 years old. On the 29th of February dayjs goes back to the 28th, since the year
        // 18 years earlier is no leap year.
        maxDate: () => dayjs(getBankToday()).subtract(18, 'year').toDate(),
      }),
      text('BirthPlace', 'Место рождения'),
      text('DocSer', 'Серия паспорта', digits(4)),
      text('DocNum', 'Номер паспорта', digits(6)),
      text('DocOrgan', 'Кем выдан'),
      text('DocOrganCode', 'Код подразделения', { kwMask: { mask: '999-999' }, minLength: 7, maxLength: 7 }),
      new DateFormControlViewModel('DocIssueDate', null, { ...past, label: 'Дата выдачи' }),
      phone('Phone'),
    ];
  }

  /** The consents are left out: the user gives them anew each time. */
  override fromModel(known: TModel): void {
    for (const { Name } of this.data) {
      const value = known[toField<TModel>(Name)];
      // An empty value is skipped, so the control keeps the value it was created with.
      if (value) this.setFormValue(Name, value, true, false);
    }
  }

  override updateModel(model: TModel): void {
    // Empty text, 0 and an unticked checkbox all become undefined, which also clears an older
    // value in the model.
    for (const { CurrentValue, Name } of this.Controls) Object.assign(model, { [toField<TModel>(Name)]: CurrentValue || undefined });
  }
}

function toField<T>(name: string): keyof T {
  // "DocSer" becomes "docSer" and "ConsentEIO" becomes "consentEIO". The cast isn't checked by the
  // compiler, so a misspelt control name shows up only as a field that stays empty.
  return (name[0].toLowerCase() + name.slice(1)) as keyof T;
}
