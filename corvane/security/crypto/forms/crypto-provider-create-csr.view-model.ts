/*
 * Collects what is needed to request a new certificate: a crypto library, a token, the subject's
 * common data and extra fields that depend on the subject's type. Call initialize first, since it
 * makes the controls, then fromModel, which loads the earlier claims and the bank's data. That
 * data stays in csrData, so that a change of type can rebuild the extra fields and fill them
 * again. They live in a nested form named Subject, whose validity counts for the whole form.
 * Finally updateModel gathers the choices and fields into the request.
 */
import { signal } from '@angular/core';
import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import { Observable, takeUntil, timer } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { stringFormat } from 'corvane/core/utils/string.utils';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CryptoLibModel } from 'corvane/security/crypto/crypto-lib.model';
import { companyNameLength } from 'corvane/security/crypto/request/create-csr.model';
import type { DeviceModel } from 'corvane/security/crypto/request/device.model';
import { CertificateClaim, hasStatus } from 'corvane/security/crypto/request/has-status';
import { SendCertRequestModel } from 'corvane/security/crypto/request/send-cert-request.model';
import { X509SubjectModel } from 'corvane/security/crypto/request/x509-subject.model';
import { CryptoProviderOptions } from 'corvane/security/options/crypto-provider.options';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { AddPseFormViewModel } from './add-pse-form.view-model';
import { fillQuietly } from './fill-quietly';
import { SubjectFiledsBaseViewModel } from './subject-fileds-base.view-model';
import { SubjectFiledsIPViewModel } from './subject-fileds-ip.view-model';
import { SubjectFiledsUlEmployeeViewModel } from './subject-fileds-ul-employee.view-model';
import { SubjectFiledsUlViewModel } from './subject-fileds-ul.view-model';
import { SubjectTypes } from './subject-types';

/** Waits until the page has subscribed to the form. */
const firstChoicePause = 50;
const existingCertificate = 'Сертификат типа "%s" уже существует в системе'; // untranslated

/**
 * The order counts: initialize starts with the first offered type, which is the legal entity when
 * the options restrict nothing.
 */
const subjectTypeItems = [
  { type: SubjectTypes.LEGAL_ENTITY, text: 'Юридическое лицо' },
  { type: SubjectTypes.LEGAL_ENTITY_EMPLOYEE, text: 'Сотрудник юридического лица' },
  { type: SubjectTypes.INDIVIDUAL_ENTREPRENEUR, text: 'Индивидуальный предприниматель' },
  { type: SubjectTypes.INDIVIDUAL, text: 'Физическое лицо' },
];

/** The form to request a new certificate: the token and the subject. */
export class CryptoProviderCreateCSRViewModel extends FormBaseViewModel<SendCertRequestModel> {
  SubjectType = SubjectTypes.LEGAL_ENTITY_EMPLOYEE;
  SubjectFields?: SubjectFiledsBaseViewModel;
  readonly AddPseForm = new AddPseFormViewModel();
  /** The user has such a certificate, or has requested one. */
  ShowExistCertError = false;
  /**
   * Holds the bare template until checkIfExistProvide finds a claim, so show it only together with
   * ShowExistCertError.
   */
  ErrorMessage = existingCertificate;
  readonly errorToken = signal('');
  readonly warningToken = signal('');
  /** The data of the certificate's subject; it is kept when the type of subject changes. */
  readonly csrData = signal<X509SubjectModel | undefined>(undefined);
  CryptoLib?: CryptoLibModel;
  readonly HideSubjectTypeControl?: boolean;
  /** The user can't send another request now. */
  IsReject?: boolean;
  /**
   * No control edits it; updateModel copies it into the request as it is.
   */
  Pseudonym?: string;
  /**
   * Read once, when the form is made, so options set later don't change the offered types.
   */
  readonly SubjectTypeItems = getOfferedSubjectTypes();
  DeviceItems: SelectItemModel[] = [];
  CryptoLibs: CryptoLibModel[] = [];

  private _claims?: CertificateClaim[];

  constructor(options?: { hideSubjectTypeControl?: boolean }) {
    super(() => new SendCertRequestModel());
    this.HideSubjectTypeControl = options?.hideSubjectTypeControl;
  }

  private get _options(): CryptoProviderOptions {
    return SecurityModuleOptions.Instance.CryptoProvider;
  }

  selectDevice(serial: string): void {
    const item = this.DeviceItems.find(({ Value }) => Value.Serial === serial);
    if (item) this.setFormValue('Devices', item);
  }

  changeSubjectType(type?: SubjectTypes | null): void {
    // INDIVIDUAL is 0, so ?? is needed here: with || an individual would turn into a company's
    // employee.
    this.SubjectType = type ?? SubjectTypes.LEGAL_ENTITY_EMPLOYEE;
    // No event is sent, because the subscription in initialize answers a change of this control by
    // calling this method again.
    this.setFormValue('SubjectType', this.SubjectType, false, false);
    const former = this.SubjectFields;
    const fields = createSubjectFields(this.SubjectType);
    // Only controls that both types share carry a value over: from a company to a sole proprietor
    // Company is kept, while OgrnIP starts empty.
    if (former && fields) fields.fromModel(former.toModel());
    // The nested form must be swapped too, or the old fields would go on deciding whether the
    // whole form is valid.
    if (fields) this.Form.setControl('Subject', fields.Form);
    else this.Form.removeControl('Subject');
    this.SubjectFields = fields;
  }

  setDevices(devices?: DeviceModel[] | null): void {
    this._listDevices((devices ?? []).map(toDeviceItem));
    if (this.DeviceItems.length === 1) this.setFormValue('Devices', this.DeviceItems[0]);
  }

  addDevice(device: DeviceModel): void {
    // A token with a known Id is ignored, so the entry listed first stays.
    if (!this.DeviceItems.some(({ Value }) => Value.Id === device.Id)) this._listDevices([...this.DeviceItems, toDeviceItem(device)]);
  }

  resetDevice(): void {
    this.getControl('Devices')?.resetValue();
  }

  override initialize(libs: CryptoLibModel[] = [], isReject = false): void {
    // getControls reads this list, so it is set before the base class initializes.
    this.CryptoLibs = libs.filter(({ IsCrypto }) => IsCrypto);
    this.IsReject = isReject;
    super.initialize();
    this.changeSubjectType(this.SubjectTypeItems[0]?.Value);
    this.valueChanges('SubjectType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((type: SubjectTypes | null) => {
        // Must be read before the change, which replaces the extra fields. The refill below writes
        // the bank's values over them, and this copy then puts the user's own back.
        const typed = this.toModel().CSRData;
        this.changeSubjectType(type);
        const subject = this.csrData();
        if (subject) this._fillSubjectFields(subject, this._options.SetReadonlyCertData, typed);
      });
    this.getProviderChange()
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((library) => (this.CryptoLib = library ?? undefined));
    timer(firstChoicePause)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => {
        // Looked up only when the timer fires, so that libraries which fromModel has disabled by
        // then are passed over.
        const first = this.CryptoLibs.find(({ IsDisable }) => !IsDisable);
        if (first) this.setFormValue('Provider', first);
      });
  }

  /** Shows a warning if the user has, or has requested, a certificate of the chosen kind. */
  checkIfExistProvide(lib: CryptoLibModel): void {
    const claim = this._claims?.find((one) => hasStatus(one, 'new', 'end'));
    if (!claim) return;
    this.ShowExistCertError = lib.LibId === claim.CryptoId;
    this.ErrorMessage = stringFormat(existingCertificate, claim.Description ?? '');
  }

  override fromModel(model: SendCertRequestModel): void {
    this.changeSubjectType(model.SubjectType);
    this._claims = model.NewCertClaims;
    if (model.CSRData) this.fromX509Subject(model.CSRData, this._options.SetReadonlyCertData);

    const { DisableCryptoLibIfExistsNotCompleted, NotAvailableLibs } = this._options;
    // Only claims that are still new block a library, and only if the option is on. With a new
    // claim for library 1 and a rejected one for library 2, just library 1 is disabled.
    const pending = DisableCryptoLibIfExistsNotCompleted ? (this._claims ?? []).filter((claim) => hasStatus(claim, 'new')) : [];
    if (!NotAvailableLibs.length && !pending.length) return;
    // Every flag is written anew, matched by library id for claims and by type for the options, so
    // a library can also become available again here.
    for (const library of this.CryptoLibs)
      library.IsDisable = pending.some(({ CryptoId }) => CryptoId === library.LibId) || NotAvailableLibs.includes(library.Type);
    this.setSelectItems(this.CryptoLibs, 'Provider');
  }

  /** True while the bank is still working on an earlier request. Also updates the list of libraries. */
  disableCreateButton(): boolean {
    if (!this._claims?.length) return false;
    this.setSelectItems(this.CryptoLibs, 'Provider');
    return this._claims.some((claim) => hasStatus(claim, 'new', 'in_progress'));
  }

  fromX509Subject(model: X509SubjectModel, readonly = false): void {
    // Changes the passed object itself: a name of 70 characters keeps its first 64.
    if (model.Company) model.Company = model.Company.slice(0, companyNameLength);
    // Set before the fields are filled, because checkInn compares the INN with this data and would
    // otherwise judge the bank's number like a typed one.
    this.csrData.set(model);
    const { City, CountryCode, Email, FullName, Inn, Region } = model;
    // The model's FullName belongs to the control Name; updateModel maps it back. Fields without a
    // value stay editable even when readonly is set.
    fillQuietly(this, { City, CountryCode, Email, Inn, Name: FullName, Region }, readonly);
    this._fillSubjectFields(model, readonly);
  }

  getProviderChange(): Observable<CryptoLibModel | null> {
    return this.valueChanges('Provider');
  }

  disableReadonlyControls(): void {
    const controls = ['City', 'CountryCode', 'Email', 'Inn', 'Name', 'Region'].map((name) => this.getControl(name));
    for (const control of [...controls, ...(this.SubjectFields?.Controls ?? [])]) control?.setReadonly(false);
  }

  override updateModel(model: SendCertRequestModel): void {
    const library: CryptoLibModel | null = this.getFormValue('Provider');
    model.CryptoId = library?.LibId;
    model.Type = library?.Type;
    model.Device = this.getFormValue('Devices') ?? undefined;
    model.SubjectType = this.SubjectType;
    model.CSRData = Object.assign(new X509SubjectModel(), {
      City: this.getFormValue('City'),
      CountryCode: this.getFormValue('CountryCode')?.toUpperCase(),
      Email: this.getFormValue('Email'),
      Inn: this.getFormValue('Inn'),
      FullName: this.getFormValue('Name'),
      Region: this.getFormValue('Region'),
      Pseudonym: this.Pseudonym,
    });
    // Comes last, as it adds the extra fields to the CSRData made above; an individual has none to
    // add.
    this.SubjectFields?.updateModel(model.CSRData);
  }

  /** Libraries that can be chosen come first. */
  setSelectItems(libs: CryptoLibModel[], controlName: string): void {
    const control = this.getControl<SelectFormControlViewModel>(controlName);
    if (libs.length && control) control.ListItems = toLibraryItems(libs);
  }

  override getControls(): FormControlViewModel[] {
    const text = (name: string, label: string, options = {}) => new TextFormControlViewModel(name, '', { label, ...options });
    // The INN that the bank has for the company is right as it is.
    const checkInn: ValidatorFn = (control) => (!control.value || control.value === this.csrData()?.Inn ? null : checkTypedInn(control));
    return [
      new SelectFormControlViewModel('Provider', null, toLibraryItems(this.CryptoLibs), { label: 'Криптобиблиотека', required: true }),
      new SelectFormControlViewModel('Devices', null, this.DeviceItems, { label: 'Токен', required: true }),
      new SelectFormControlViewModel('SubjectType', null, this.SubjectTypeItems, { label: 'Для кого сертификат', required: true }),
      text('Name', 'Фамилия, имя и отчество', { required: true }),
      text('Inn', 'ИНН', { required: true, maxLength: 12, inputMode: 'numeric', customValidators: checkInn }),
      text('Email', 'Электронная почта', { required: true, inputMode: 'email', customValidators: ValidationService.emailValidator }),
      text('CountryCode', 'Код страны', { required: true, maxLength: 2, customValidators: checkCountry }),
      text('Region', 'Регион', { required: true }),
      text('City', 'Город', { required: true }),
    ];
  }

  /** Fills the fields that depend on the type of subject. What the user has typed into a field of the same name stays. */
  private _fillSubjectFields(subject: X509SubjectModel, readonly: boolean, typed?: X509SubjectModel): void {
    const fields = this.SubjectFields;
    fields?.fromModel(subject, readonly);
    // Both numbers are required controls, so one without data is dropped instead of holding up the
    // form.
    if (!subject.Ogrn) fields?.removeControl('Ogrn');
    if (!subject.OgrnIP) fields?.removeControl('OgrnIP');
    for (const control of fields?.Controls ?? []) {
      // Found by the control's name; an empty entry doesn't replace the bank's value.
      const value = typed?.[control.Name as keyof X509SubjectModel];
      if (value) control.setValue(value, false, false);
    }
  }

  private _listDevices(items: SelectItemModel[]): void {
    this.DeviceItems = items;
    const control = this.getControl<SelectFormControlViewModel>('Devices');
    control?.setItems(items);
    control?.replaceOptions({ required: true });
  }
}

/**
 * The pattern comes first and gives its own message for a wrong length, such as 12345. The number
 * 7707083894 has ten digits and gets past it, but innValidator turns it down, while 7707083893 is
 * accepted.
 */
function checkTypedInn(control: AbstractControl): ValidationErrors | null {
  return /^(\d{10}|\d{12})$/.test(control.value)
    ? ValidationService.innValidator(control)
    : { inn: { message: 'ИНН должен состоять из 10 или 12 цифр' } };
}

/**
 * Both cases pass, since updateModel turns ru into RU; an empty value is left to the required
 * rule.
 */
function checkCountry({ value }: AbstractControl): ValidationErrors | null {
  return !value || /^[a-z]{2}$/i.test(value) ? null : { country: { message: 'Укажите две латинские буквы, например RU' } };
}

function getOfferedSubjectTypes(): SelectItemModel[] {
  const offered = SecurityModuleOptions.Instance.CryptoProvider.SubjectTypes;
  // An empty option offers all types. A type can be given as its number or its name, so 3 and
  // INDIVIDUAL_ENTREPRENEUR mean the same. The result follows the order of subjectTypeItems, not
  // that of the option.
  return subjectTypeItems
    .filter(({ type }) => !offered.length || offered.includes(type) || offered.includes(SubjectTypes[type]))
    .map(({ type, text }) => new SelectItemModel(type, text));
}

/** These requests don't contain a company's department. */
function createSubjectFields(type: SubjectTypes): SubjectFiledsBaseViewModel | undefined {
  if (type === SubjectTypes.INDIVIDUAL) return undefined;
  if (type === SubjectTypes.INDIVIDUAL_ENTREPRENEUR) return new SubjectFiledsIPViewModel();
  const fields = type === SubjectTypes.LEGAL_ENTITY ? new SubjectFiledsUlViewModel() : new SubjectFiledsUlEmployeeViewModel();
  // Department is a required control that the employee's fields inherit; left in, it would keep
  // the form invalid until filled.
  fields.removeControl('Department');
  return fields;
}

function toDeviceItem(device: DeviceModel): SelectItemModel {
  return new SelectItemModel(device, device.Name);
}

function toLibraryItems(libs: CryptoLibModel[]): SelectItemModel[] {
  // Sorts a copy, so CryptoLibs keeps its order. False counts as 0 and true as 1, which moves
  // disabled libraries to the end; equal ones keep their order.
  return [...libs]
    .sort((first, second) => Number(first.IsDisable) - Number(second.IsDisable))
    .map((library) => new SelectItemModel(library, library.Title, undefined, undefined, undefined, library.IsDisable));
}
