/*
 * A form for an employee's personal data that owns a second form for the identity documents and
 * keeps the two in step. The citizenship drives the documents: each change decides whether a
 * second document is shown and required, and which types are offered. In the other direction, a
 * change of an issue date checks the birth date again. Filling sets the own controls before the
 * documents, and reading merges both parts into one model. Nearly everything here needs initialize
 * to have run, as it creates the document form and the subscriptions.
 */
import { ValidatorFn } from '@angular/forms';
import dayjs from 'dayjs';
import { merge, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { EmployeeGender } from 'corvane/employee/enums/employee-gender.enum';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import {
  DocumentInfoConfig,
  DocumentInfoEmployeeModel,
  DocumentInfoFormViewModel,
  identDocDateStartControlName,
  nonRuDocDateStartControlName,
} from './document-info-form.view-model';

export const surnameControlName = 'Surname';
export const nameControlName = 'Name';
export const patronymicNameControlName = 'PatronymicName';
export const citizenshipControlName = 'Citizenship';
export const birthDateControlName = 'BirthDate';
export const birthPlaceControlName = 'BirthPlace';
export const genderControlName = 'Sex';
export const snilsControlName = 'Snils';
export const innControlName = 'Inn';
export const tinControlName = 'TIN';
export const phoneNumberControlName = 'PhoneMobile';
export const emailControlName = 'Email';

/** The personal data and the contacts of an employee. */
export interface GeneralInfoStepModel extends DocumentInfoEmployeeModel {
  Surname?: string;
  Name?: string;
  PatronymicName?: string;
  /** A country's code. */
  Citizenship?: string | null;
  BirthDate?: Date | null;
  BirthPlace?: string;
  /** "1" for a man, "0" for a woman. */
  Sex?: string | null;
  Snils?: string;
  Inn?: string;
  /** The foreigner's tax number in their own country. */
  TIN?: string;
  /** Ten digits. */
  PhoneMobile?: string | null;
  Email?: string;
}

/**
 * The control names are the same as the model's field names; fromModel and getData rely on this
 * when they use a control's Name as a key of the model.
 */
export type GeneralInfoControl = Exclude<keyof GeneralInfoStepModel, keyof DocumentInfoEmployeeModel>;

export interface GeneralInfoConfig extends DocumentInfoConfig {
  countryItems?: SelectItemModel[];
}

const russia = '643';
/** Citizens of Belarus need no document to stay in Russia. */
const belarus = '112';

/**
 * The keys are also the only arguments that _checkBirth accepts, so an issue date cannot be
 * checked without a message of its own.
 */
const bornAfter = {
  [identDocDateStartControlName]:
    'Указанная «Дата рождения» не должна быть больше даты, указанной в поле «Дата выдачи» основного документа',
  [nonRuDocDateStartControlName]:
    'Указанная «Дата рождения» не должна быть больше даты, указанной в поле «Дата выдачи» дополнительного документа',
};

/** The first step to a salary card: the personal data, with the documents in a form of their own. */
export class GeneralInfoStepViewModel extends FormBaseViewModel<GeneralInfoStepModel, GeneralInfoControl> {
  /**
   * Assigned in initialize. Filling, reading and isFormValid fail before that, while
   * unsubscribeFromChanges allows for its absence.
   */
  documentInfoViewModel!: DocumentInfoFormViewModel;
  country: SelectItemModel[] = [];

  constructor(readonly name: string) {
    super(() => ({}));
  }

  get isFormValid(): boolean {
    return this.Form.valid && this.documentInfoViewModel.isFormValid;
  }

  /**
   * An empty citizenship does not count as foreign, in line with _followCitizenship.
   */
  get isForeigner(): boolean {
    const country = this.getFormValue(citizenshipControlName);
    return Boolean(country) && country !== russia;
  }

  override initialize(config: GeneralInfoConfig = {}): void {
    this.country = config.countryItems ?? [];
    // Created ahead of the own controls, because the birth date's validators and the citizenship
    // handler below both use it.
    const documents = (this.documentInfoViewModel = new DocumentInfoFormViewModel(`${this.name}Document`));
    documents.initialize(config);
    super.initialize();
    // Part of this form, so that the next step shows the errors of both.
    this.Form.setControl('Document', documents.Form);
    const birth = this.ControlsMap.BirthDate;
    birth.addValidators([
      ValidationService.checkYoungEmployeeAge(),
      this._checkBirth(identDocDateStartControlName),
      this._checkBirth(nonRuDocDateStartControlName),
    ]);
    // Angular validates a control again when its own value changes, but these dates belong to
    // another form. Without this subscription an error on the birth date would outlive a corrected
    // issue date.
    merge(documents.valueChanges(identDocDateStartControlName), documents.valueChanges(nonRuDocDateStartControlName))
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => birth.Control.updateValueAndValidity({ emitEvent: false }));
    // Subscribed before the default is set below, so that 643 already passes through
    // _followCitizenship and the first Russian document is chosen in a new form.
    this.valueChanges(citizenshipControlName)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((country) => this._followCitizenship(country));
    this.setFormValue(citizenshipControlName, russia, true, false);
  }

  override getControls(): FormControlViewModel[] {
    // The options are spread last and so override the defaults: the birth place raises maxLength
    // from 100 to 200.
    const text = (name: GeneralInfoControl, label: string, options: FormControlOptions = {}) =>
      new TextFormControlViewModel(name, '', { label, maxLength: 100, autocomplete: 'off', ...options });
    // The check for spaces goes with the trimming in getData, which would turn a name made of
    // blanks into an empty one.
    const named = { required: true, customValidators: ValidationService.notOnlySpaces() };
    const genders = [new RadioButtonItemViewModel(EmployeeGender.MAN, '1'), new RadioButtonItemViewModel(EmployeeGender.WOMAN, '0')];
    return [
      text(surnameControlName, 'Фамилия', named),
      text(nameControlName, 'Имя', named),
      text(patronymicNameControlName, 'Отчество'),
      new RadioButtonFormControlViewModel(genderControlName, null, genders, { label: 'Пол', required: true }),
      new DateFormControlViewModel(birthDateControlName, null, { label: 'Дата рождения', required: true, maxDate: getBankNow }),
      text(birthPlaceControlName, 'Место рождения', { ...named, maxLength: 200 }),
      new SelectFormControlViewModel(citizenshipControlName, null, this.country, { label: 'Гражданство', required: true }),
      text(snilsControlName, 'СНИЛС', {
        inputMode: 'numeric',
        kwMask: { mask: '999-999-999 99' },
        regexp: /^\d{3}-\d{3}-\d{3} \d{2}$/,
      }),
      text(innControlName, 'ИНН', { inputMode: 'numeric', maxLength: 12, regexpReplaceMask: /\D/g, regexp: /^\d{12}$/ }),
      text(tinControlName, 'Налоговый номер в своей стране', { maxLength: 30 }),
      new PhoneFormControlViewModel(phoneNumberControlName, '', { label: 'Мобильный телефон', required: true }),
      text(emailControlName, 'E-mail', { inputMode: 'email', customValidators: ValidationService.emailValidator }),
    ];
  }

  override fromModel(model: GeneralInfoStepModel = {}, editMode = false): void {
    const { PhoneMobile } = model;
    // Setting the citizenship here runs _followCitizenship at once, which prepares the document
    // form for the call at the end. Fields missing from the model are emptied, so nothing remains
    // of a person loaded earlier.
    for (const { Name } of this.Controls)
      this.setFormValue(Name as GeneralInfoControl, model[Name as GeneralInfoControl] ?? '', true, false);
    // The field has the number with the country code, the stored data has it without.
    if (PhoneMobile) this.setFormValue(phoneNumberControlName, /^\d{10}$/.test(PhoneMobile) ? `7${PhoneMobile}` : PhoneMobile, true, false);
    // Has to come after the loop: a change of citizenship chooses a default type and may empty the
    // second document, which would overwrite values filled in before it.
    this.documentInfoViewModel.fromModel(model, editMode);
  }

  getData(): GeneralInfoStepModel {
    const own = Object.fromEntries(this.Controls.map((control) => [control.Name, trim(control.getValue())]));
    // The leading 7 is removed only when exactly ten digits follow it: 79161234567 becomes
    // 9161234567, but a ten-digit number that itself starts with 7 stays whole. An empty phone is
    // returned as null.
    const phone = String(own[phoneNumberControlName] ?? '');
    return {
      ...own,
      [phoneNumberControlName]: phone ? phone.replace(/^7(?=\d{10}$)/, '') : null,
      ...this.documentInfoViewModel.getData(),
    };
  }

  override updateModel(model: GeneralInfoStepModel): void {
    Object.assign(model, this.getData());
  }

  resetForm(): void {
    this.reset();
  }

  /**
   * The document form has subscriptions and possibly a waiting timer of its own, which the base
   * class of this form does not reach.
   */
  override unsubscribeFromChanges(): void {
    super.unsubscribeFromChanges();
    this.documentInfoViewModel?.unsubscribeFromChanges();
  }

  /**
   * No country is treated like 643 and hides the second document. With 112 it is shown but
   * optional, and any other country makes it required.
   */
  private _followCitizenship(country?: string | null): void {
    const documents = this.documentInfoViewModel;
    const isCitizen = !country || country === russia;
    if (isCitizen) documents.hideNonRu();
    else if (country === belarus) documents.showNonRuNonRequired();
    else documents.showNonRu();
    // Comes after showing or hiding, because showing clears the chosen type and this call fills
    // the gap with the first one offered.
    documents.offerTypes(isCitizen);
  }

  private _checkBirth(issueDate: keyof typeof bornAfter): ValidatorFn {
    const checkAge = ValidationService.checkYoungEmployeeAge();
    return (control) => {
      // Of a child the passport's date may be wrong, too, but the age is the reason.
      const tooYoung = checkAge(control);
      // Angular merges the errors of a control's validators by key, and these share the key
      // "error", so a later message would replace the age. Returning the age error here as well
      // keeps it: a child born on 2016-12-25 with a passport of 2010-06-12 is told about the age.
      if (tooYoung) return tooYoung;
      const [birth, issued]: (Date | null)[] = [
        this.getFormValue(birthDateControlName),
        this.documentInfoViewModel.getFormValue(issueDate),
      ];
      // A missing date passes, since there is nothing to compare. Only calendar days count, and
      // the birth must be strictly earlier: 1990-05-31 against an issue date of 1990-05-31 is an
      // error, 1990-05-30 is not.
      return !birth || !issued || dayjs(birth).isBefore(issued, 'day') ? null : { error: { message: bornAfter[issueDate] } };
    };
  }
}

/**
 * Dates, null and other values that are not text pass through unchanged, so getData can apply it
 * to each control.
 */
function trim(value: unknown): unknown {
  return typeof value === 'string' ? value.trim() : value;
}
