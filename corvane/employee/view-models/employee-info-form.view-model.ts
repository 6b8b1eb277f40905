/*
 * Moves an employee's data between a record and the controls: setFormValues spreads a record over
 * them, and getData reads them back for getViewData and updateModel. Citizenship selects the
 * passport, while the chosen document and the residence switch decide which dependent fields are
 * enabled; subscriptions made in the constructor keep these in step. The addresses live in a
 * nested form that resetForm replaces. For a known employee the values go in first and the
 * identity fields are locked afterwards, because the lock looks at what is empty. Gender and the
 * migration card have their own lock, which the edit mode opens.
 */
import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { EmployeeGender } from 'corvane/employee/enums/employee-gender.enum';
import { IdentityDocumentType } from 'corvane/employee/enums/identity-document-type.enum';
import { EmployeeInfoFormModel, EmployeeInfoView } from 'corvane/employee/employee-info-form.model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { AddressFormViewModel } from './address-form.view-model';
import { checkFormat, setLocked } from './lock-known';

/**
 * These names index ControlsMap, so a name added here also needs a control of the same name in
 * getControls.
 */
export type EmployeeInfoControl =
  | 'EmployeeFullname'
  | 'EmployeeBirthday'
  | 'EmployeeBirthplace'
  | 'EmployeeGender'
  | 'EmployeeCountry'
  | 'EmployeeIsResident'
  | 'EmployeePhone'
  | 'EmployeeDocType'
  | 'EmployeeDocSer'
  | 'EmployeeDocNum'
  | 'EmployeeDocIssuedDate'
  | 'EmployeeDocIssuedBy'
  | 'EmployeeDocDepCode'
  | 'EmployeeMigrCardNum'
  | 'EmployeeMigrCardIssueDate'
  | 'EmployeeMigrCardEndDate'
  | 'ProcessingPersonalData';

/**
 * Compared with the Value of a country item, not with its Name.
 */
const russia = '643';
const { FOREIGN_PASSPORT, FOREIGN_PASSPORT_DICTIONARY_CODE, RUSSIAN_PASSPORT, RUSSIAN_PASSPORT_DICTIONARY_CODE } = IdentityDocumentType;
/**
 * Either code means the same passport, so test a document type with includes and not against one
 * of the two.
 */
const russianPassports: string[] = [RUSSIAN_PASSPORT_DICTIONARY_CODE, RUSSIAN_PASSPORT];
const foreignPassports: string[] = [FOREIGN_PASSPORT_DICTIONARY_CODE, FOREIGN_PASSPORT];

/** The fields that are locked for a chosen employee, as the bank knows them. */
const identity: EmployeeInfoControl[] = [
  'EmployeeFullname',
  'EmployeeBirthday',
  'EmployeeBirthplace',
  'EmployeeCountry',
  'EmployeeIsResident',
  'EmployeeDocType',
  'EmployeeDocSer',
  'EmployeeDocNum',
  'EmployeeDocIssuedDate',
  'EmployeeDocIssuedBy',
  'EmployeeDocDepCode',
];
/**
 * Two independent states apply to these fields: _followResidence disables them when they don't
 * concern the person, and _setEditMode makes them read-only.
 */
const rightOfStay: EmployeeInfoControl[] = ['EmployeeMigrCardNum', 'EmployeeMigrCardIssueDate', 'EmployeeMigrCardEndDate'];
/** The numbers of a Russian passport. The bank's records may have a space in the series, and no hyphen in the code. */
const passportFormats: [EmployeeInfoControl, RegExp][] = [
  ['EmployeeDocSer', /^\d\d ?\d\d$/],
  ['EmployeeDocNum', /^\d{6}$/],
  ['EmployeeDocDepCode', /^\d{3}-?\d{3}$/],
];

/**
 * The form of one employee: personal data, identity document and addresses. `EmployeeInfoFormService` creates it with the
 * bank's lists.
 */
export class EmployeeInfoFormViewModel extends FormBaseViewModel<EmployeeInfoFormModel, EmployeeInfoControl> {
  /**
   * Stays undefined when isIdentityOnly is set, and is a new object after each resetForm, so read
   * it afresh and don't keep a reference.
   */
  addressModel?: AddressFormViewModel;
  /** When off, the document follows from the citizenship alone. */
  showDocTypeSelectControl = true;
  /**
   * The items are changed in place: IsDisabled is switched as the citizenship changes.
   */
  readonly docTypes: SelectItemModel[];
  readonly genders = [new RadioButtonItemViewModel(EmployeeGender.MAN, '1'), new RadioButtonItemViewModel(EmployeeGender.WOMAN, '0')];

  private readonly _countries: SelectItemModel[];
  /**
   * Holds the citizenship. Living in Russia by a residence permit is a separate matter, kept in
   * the EmployeeIsResident control.
   */
  private _ownerIsResident = true;
  private _isShowBirthplace = true;
  private _displayPhone = false;
  private _showEditMode = false;
  private _isEditMode = false;

  constructor(
    countries: DictionaryBaseModel[],
    documents: DictionaryBaseModel[],
    /** Asks only for what identifies the person, without address, phone and consent. */
    readonly isIdentityOnly = false,
  ) {
    super(() => ({}));
    // getControls reads both lists, so they have to be filled before the controls are built.
    this._countries = toItems(countries);
    this.docTypes = toItems(documents);
    this.initialize();
    // The condition is evaluated at each validation, so the checks are added once and simply let
    // other documents pass.
    for (const [name, format] of passportFormats) checkFormat(this.ControlsMap[name], format, () => this.isRussianPassport);
    // Runs before the subscriptions below, so they don't react to the starting values; resetForm
    // calls _followDocument and _followResidence itself.
    this.resetForm();
    // An emptied country is ignored, so the last known citizenship and its passport stay until
    // another country is chosen.
    this.valueChanges('EmployeeCountry')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((country) => country && this._setCitizen(country === russia));
    this.valueChanges('EmployeeDocType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._followDocument());
    this.valueChanges('EmployeeIsResident')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._followResidence());
    // The model is looked up when takeUntil$ emits, so the latest address form is released. Those
    // before it were released when resetForm replaced them.
    this.takeUntil$.subscribe(() => this.addressModel?.unsubscribeFromChanges());
  }

  /** Whether the person is a citizen of Russia: foreigners show another passport. */
  get ownerIsResident(): boolean {
    return this._ownerIsResident;
  }
  set ownerIsResident(isResident: boolean) {
    // Without this check, choosing another foreign country would overwrite the document type that
    // the user has already picked.
    if (isResident === this._ownerIsResident) return;
    this._ownerIsResident = isResident;
    this.updateOwnerDocControlValues();
    // Needed even if the residence switch hasn't moved, as needsRightOfStay and the address form
    // depend on the citizenship too.
    this._followResidence();
  }

  get isShowBirthplace(): boolean {
    return this._isShowBirthplace;
  }
  set isShowBirthplace(isShown: boolean) {
    this._isShowBirthplace = isShown;
    // The field is required only while it is shown; otherwise an empty birthplace that nobody can
    // see would block the form.
    this.ControlsMap.EmployeeBirthplace.replaceOptions({ required: isShown });
  }

  get displayPhone(): boolean {
    return this._displayPhone;
  }
  set displayPhone(isShown: boolean) {
    this._displayPhone = isShown;
    this.ControlsMap.EmployeePhone.replaceOptions({ required: isShown });
  }

  /** Whether the fields that can be completed for a chosen employee are behind a button. */
  get showEditMode(): boolean {
    return this._showEditMode;
  }
  set showEditMode(isOffered: boolean) {
    this._showEditMode = isOffered;
    // Offering the button closes the fields behind it, and withdrawing the button opens them,
    // since nothing else would let the user reach them.
    this._setEditMode(!isOffered);
  }

  get isEditMode(): boolean {
    return this._isEditMode;
  }

  /** Only a Russian passport has a series and the code of the department. */
  get isRussianPassport(): boolean {
    // With no document chosen this is false, so the series and the department code are disabled
    // then as well.
    return russianPassports.includes(this.getFormValue('EmployeeDocType'));
  }

  /** A foreigner without a residence permit stays by a migration card. */
  get needsRightOfStay(): boolean {
    // A foreigner with the residence switch off needs the card, and turning the switch on ends
    // that. For a citizen the switch makes no difference.
    return !this.isIdentityOnly && !this.ownerIsResident && !this.getFormValue('EmployeeIsResident');
  }

  override getControls(): FormControlViewModel[] {
    // An identity-only form drops the age check and doesn't require gender or consent. The
    // controls still exist, so code that goes through ControlsMap works in both modes.
    const isWhole = !this.isIdentityOnly;
    const text = (name: EmployeeInfoControl, label: string, maxLength: number, required = true) =>
      new TextFormControlViewModel(name, '', { label, maxLength, required });
    // The options come last and so override the defaults: the end of a stay passes maxDate null,
    // as it normally lies in the future. getBankNow is handed over uncalled, so the limit isn't
    // fixed to the moment the form is built.
    const day = (name: EmployeeInfoControl, label: string, options = {}) =>
      new DateFormControlViewModel(name, undefined, { label, maxDate: getBankNow, required: true, ...options });
    // The series and the department code have no required option here because _followDocument sets
    // it for each document. The phone gets its own from displayPhone.
    return [
      text('EmployeeFullname', 'Фамилия, имя и отчество', 150),
      day('EmployeeBirthday', 'Дата рождения', isWhole ? { customValidators: [ValidationService.checkYoungEmployeeAge()] } : {}),
      text('EmployeeBirthplace', 'Место рождения', 200),
      new RadioButtonFormControlViewModel('EmployeeGender', null, this.genders, { label: 'Пол', required: isWhole }),
      new SelectFormControlViewModel('EmployeeCountry', null, this._countries, { label: 'Гражданство', required: true }),
      new SwitchToggleFormControlViewModel('EmployeeIsResident', true, {
        label: 'Резидент РФ',
        description: 'Живёт по виду на жительство',
      }),
      new PhoneFormControlViewModel('EmployeePhone', '', { label: 'Телефон' }),
      new SelectFormControlViewModel('EmployeeDocType', null, this.docTypes, { label: 'Документ', required: true }),
      new TextFormControlViewModel('EmployeeDocSer', '', { label: 'Серия', inputMode: 'numeric', kwMask: { mask: '9999', unMask: true } }),
      text('EmployeeDocNum', 'Номер', 20),
      day('EmployeeDocIssuedDate', 'Дата выдачи документа'),
      text('EmployeeDocIssuedBy', 'Кем выдан', 200),
      new TextFormControlViewModel('EmployeeDocDepCode', '', {
        label: 'Код подразделения',
        inputMode: 'numeric',
        kwMask: { mask: '999-999' },
      }),
      text('EmployeeMigrCardNum', 'Номер миграционной карты', 20, false),
      day('EmployeeMigrCardIssueDate', 'Дата выдачи', { required: false }),
      day('EmployeeMigrCardEndDate', 'Срок пребывания до', { required: false, maxDate: null }),
      new CheckboxFormControlViewModel('ProcessingPersonalData', false, {
        label: 'Сотрудник согласен на обработку персональных данных',
        errorTitle: 'Согласие',
        required: isWhole,
      }),
    ];
  }

  /** Empties the form for a new employee. */
  resetForm(): void {
    // Ends the edit mode of the previous employee first, which also opens the gender and migration
    // card fields again.
    this.showEditMode = false;
    this.reset();
    this.reinitAddressFormModel();
    this.setFormReadonly(false);
    // Written past the setter on purpose of order: the setter would disable the foreign passport,
    // while a new form offers every document type until the citizenship changes.
    this._ownerIsResident = true;
    this.setFormValue('EmployeeIsResident', true, true, false);
    this.setFormValue('EmployeeDocType', this._findDocType(russianPassports), true, false);
    this.setFormValue('EmployeeCountry', russia, true, false);
    this.activateAllDocTypes();
    // Assigning the value to itself runs the setter, which applies the required option of the
    // phone again.
    this.displayPhone = this._displayPhone;
    this._followDocument();
    this._followResidence();
  }

  /**
   * Fills the form from a record and overwrites what was there. The phone and the consent aren't
   * part of the record, so they keep their values.
   */
  setFormValues(record: EmployeeInfoFormModel): void {
    // Matches by Name as well as Value, since getData returns the Name of the country as
    // countryCode and such a record must load again.
    const country = this._countries.find(({ Name, Value }) => record.countryCode && [Name, Value].includes(record.countryCode));
    // A recognised country decides. Without one, only an explicit isResident of false makes a
    // foreigner: a record with neither country nor isResident is taken for a citizen, and the
    // country becomes Russia.
    const isCitizen = country ? country.Value === russia : record.isResident !== false;
    // Has to come before the values are collected: a change of citizenship selects the matching
    // passport, which then serves as the fallback for an unknown docType. It also moves the
    // residence switch, which the record's own isResident overrides below.
    this._setCitizen(isCitizen);
    const values: Partial<Record<EmployeeInfoControl, unknown>> = {
      EmployeeFullname: record.fullName,
      EmployeeBirthday: record.birthDate,
      EmployeeBirthplace: record.birthPlace,
      EmployeeGender: this.genders.find(({ Model }) => Model === String(record.gender))?.Model,
      EmployeeCountry: country?.Value ?? (isCitizen ? russia : null),
      EmployeeIsResident: record.isResident ?? isCitizen,
      EmployeeDocType: this._findSameDocType(record.docType) ?? this.getFormValue('EmployeeDocType'),
      EmployeeDocSer: record.docSer,
      EmployeeDocNum: record.docNum,
      EmployeeDocIssuedDate: record.docIssueDate,
      EmployeeDocIssuedBy: record.docIssuedBy,
      EmployeeDocDepCode: record.docDepCode,
      EmployeeMigrCardNum: record.migrationCardNum,
      EmployeeMigrCardIssueDate: record.migrationCardIssueDate,
      EmployeeMigrCardEndDate: record.migrationCardEndDate,
    };
    // Missing values are written as null, so nothing of a previously loaded employee remains in
    // these fields.
    for (const [name, value] of Object.entries(values)) this.setFormValue(name as EmployeeInfoControl, value ?? null, true, false);
    // An identity-only form has no address model, so the addresses are skipped. A record that
    // doesn't say whether both addresses are the same counts as if they were.
    this.addressModel?.setFormValues({
      regAddress: record.addressReg,
      factAddress: record.addressFact,
      isFactAndRegAddressSome: record.isRegAndFactAddressSame ?? true,
    });
  }

  /**
   * Returns what applies to the person and not all that the controls hold. The series and
   * department code are read only for a Russian passport, and the migration card only while
   * needsRightOfStay is true. In an identity-only form the address keys are left out altogether.
   */
  getData(): EmployeeInfoFormModel {
    const day = (name: EmployeeInfoControl): Date | undefined => this.getFormValue(name) ?? undefined;
    const address = this.addressModel?.toModel();
    return {
      fullName: this._getText('EmployeeFullname'),
      birthDate: day('EmployeeBirthday'),
      birthPlace: this._getText('EmployeeBirthplace'),
      gender: this.getFormValue('EmployeeGender') ?? undefined,
      countryCode: this.getControl<SelectFormControlViewModel>('EmployeeCountry')?.getSelectedItem()?.Name,
      isResident: Boolean(this.getFormValue('EmployeeIsResident')),
      docType: this.getFormValue('EmployeeDocType') ?? undefined,
      docSer: this.isRussianPassport ? this._getText('EmployeeDocSer') : '',
      docNum: this._getText('EmployeeDocNum'),
      docIssueDate: day('EmployeeDocIssuedDate'),
      docIssuedBy: this._getText('EmployeeDocIssuedBy'),
      docDepCode: this.isRussianPassport ? this._getText('EmployeeDocDepCode') : '',
      ...(this.needsRightOfStay && {
        migrationCardNum: this._getText('EmployeeMigrCardNum'),
        migrationCardIssueDate: day('EmployeeMigrCardIssueDate'),
        migrationCardEndDate: day('EmployeeMigrCardEndDate'),
      }),
      ...(address && {
        addressReg: address.regAddress,
        addressFact: address.factAddress,
        isRegAndFactAddressSame: address.isFactAndRegAddressSome,
      }),
    };
  }

  /**
   * Replaces the gender by its label and formats the birth and issue dates as text. The dates of
   * the migration card pass through as Date objects.
   */
  getViewData(): EmployeeInfoView {
    const data = this.getData();
    return {
      ...data,
      gender: this.genders.find(({ Model }) => String(Model) === String(data.gender))?.Label,
      birthDate: formatDateTostring(data.birthDate),
      docIssueDate: formatDateTostring(data.docIssueDate),
    };
  }

  override updateModel(model: EmployeeInfoFormModel): void {
    // Only these nine fields are copied into the given model. Its gender, citizenship, document
    // type, migration card and actual address stay as they were.
    const { addressReg, birthDate, birthPlace, docDepCode, docIssueDate, docIssuedBy, docNum, docSer, fullName } = this.getData();
    Object.assign(model, { addressReg, birthDate, birthPlace, docDepCode, docIssueDate, docIssuedBy, docNum, docSer, fullName });
  }

  /** For an employee whom the bank knows: only the phone, the consent and the address of residence can still be changed. */
  setSelectedControlsReadonly(): void {
    // Call this after setFormValues: setLocked checks the present values and leaves a required
    // field open if it is empty. Called on an empty form, it would leave the required fields
    // editable.
    setLocked(
      identity.map((name) => this.ControlsMap[name]),
      true,
    );
    this.addressModel?.setRegAddressReadonly(true);
  }

  /**
   * Gender is enabled, but the migration card fields only lose their read-only state. Whether
   * those are enabled is up to _followResidence, so a card that doesn't apply stays disabled here.
   */
  setSelectedControlsEditMode(): void {
    this.ControlsMap.EmployeeGender.setDisabled(false);
    for (const name of rightOfStay) this.ControlsMap[name].setReadonly(false);
  }

  toggleEditMode(): void {
    this._setEditMode(!this._isEditMode);
  }

  /** Chooses the passport by the citizenship, and disables the other one. */
  updateOwnerDocControlValues(): void {
    const { ownerIsResident } = this;
    // Becomes null if the bank's list has neither code of the passport, so the passport of the
    // former citizenship doesn't stay selected.
    this.setFormValue('EmployeeDocType', this._findDocType(ownerIsResident ? russianPassports : foreignPassports) ?? null, true, false);
    for (const item of this.docTypes) {
      if (foreignPassports.includes(item.Value)) item.IsDisabled = ownerIsResident;
      if (russianPassports.includes(item.Value)) item.IsDisabled = !ownerIsResident;
    }
  }

  /**
   * Undoes what updateOwnerDocControlValues has disabled for the previous employee.
   */
  activateAllDocTypes(): void {
    for (const item of this.docTypes) item.IsDisabled = false;
  }

  private reinitAddressFormModel(): void {
    // The old address form is released before it is replaced, or its subscriptions would go on
    // working for a form that is no longer shown.
    this.addressModel?.unsubscribeFromChanges();
    if (this.isIdentityOnly) return;
    this.addressModel = new AddressFormViewModel();
    this.Form.setControl('Address', this.addressModel.Form);
  }

  private _setCitizen(isCitizen: boolean): void {
    // Must precede the assignment below, whose setter calls _followResidence, and that reads the
    // switch. From citizen to foreigner the switch goes off, so the migration card is enabled; the
    // other way it goes on.
    if (isCitizen !== this._ownerIsResident) this.setFormValue('EmployeeIsResident', isCitizen, true, false);
    this.ownerIsResident = isCitizen;
  }

  private _setEditMode(isOn: boolean): void {
    // True only while the button is offered. Without it the fields are open but isEditMode stays
    // false, so toggleEditMode then just opens them again.
    this._isEditMode = isOn && this._showEditMode;
    if (isOn) return this.setSelectedControlsEditMode();
    // A gender that the bank doesn't know stays open for the user to fill in.
    this.ControlsMap.EmployeeGender.setDisabled(Boolean(this.getFormValue('EmployeeGender')));
    for (const name of rightOfStay) this.ControlsMap[name].setReadonly(true);
  }

  private _followDocument(): void {
    const required = this.isRussianPassport;
    for (const name of ['EmployeeDocSer', 'EmployeeDocDepCode'] as const) {
      this.ControlsMap[name].replaceOptions({ required }, { emitEvent: false });
      this.ControlsMap[name].setDisabled(!required, { emitEvent: false });
    }
    // The format check of the number depends on another control, so a change of document doesn't
    // run it by itself. For example, AB123 is accepted for a foreign passport and must become
    // invalid once a Russian one is chosen.
    this.ControlsMap.EmployeeDocNum.Control.updateValueAndValidity({ emitEvent: false });
  }

  /** Hidden fields are disabled, so that they don't make the form invalid. A foreigner's addresses may be abroad. */
  private _followResidence(): void {
    for (const name of rightOfStay) this.ControlsMap[name].setDisabled(!this.needsRightOfStay, { emitEvent: false });
    // Follows the citizenship and not the switch, so a foreigner with a residence permit is
    // treated like any other foreigner here.
    this.addressModel?.setInRussia(this.ownerIsResident);
  }

  /**
   * Returns the first match in the order of docTypes; the order of the codes doesn't matter.
   */
  private _findDocType(codes: string[]): string | undefined {
    return this.docTypes.find(({ Value }) => codes.includes(Value))?.Value;
  }

  /** The bank's records and its dictionary may call the same passport by different codes. */
  private _findSameDocType(code?: string): string | undefined {
    if (!code) return undefined;
    // Tries the exact code first, then the other code of the same passport. If a record has
    // RUSSIAN_PASSPORT and the list only RUSSIAN_PASSPORT_DICTIONARY_CODE, the latter is returned.
    // A code from neither pair gives undefined, and setFormValues keeps the type already chosen.
    return this._findDocType([code]) ?? this._findDocType([russianPassports, foreignPassports].find((codes) => codes.includes(code)) ?? []);
  }

  private _getText(name: EmployeeInfoControl): string {
    return String(this.getFormValue(name) ?? '').trim();
  }
}

/**
 * Builds new items for each form, so disabling a passport in one form changes neither the bank's
 * list nor another form.
 */
function toItems(entries: DictionaryBaseModel[]): SelectItemModel[] {
  return entries.map(({ Code, Name }) => new SelectItemModel(Code, Name ?? ''));
}
