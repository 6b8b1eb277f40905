/*
 * A form for identity documents that changes its rules with the holder's citizenship and the
 * chosen type of document. Its owner first shows or hides the second document and then offers the
 * matching types. The choice of a type in turn decides whether the series and the department code
 * are required and whether the Russian formats apply. Two tables translate between model fields
 * and control names, and both filling and reading go through them. NeedNonRuDocument decides
 * whether the second document takes part in either.
 */
import { takeUntil, timer } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export const identTypeControlName = 'IdentType';
export const identDocSerControlName = 'IdentDocSer';
export const identDocNumControlName = 'IdentDocNum';
export const identDocDateStartControlName = 'IdentDocDateStart';
export const identDocOrganControlName = 'IdentDocOrgan';
export const identDocOrganCodeControlName = 'IdentDocOrganCode';
export const nonRuTypeDocumentControlName = 'NonRuTypeDocument';
export const nonRuDocSerControlName = 'NonRuDocSer';
export const nonRuDocNumControlName = 'NonRuDocNum';
export const nonRuDocDateStartControlName = 'NonRuDocDateStart';
export const nonRuDocDateEndControlName = 'NonRuDocDateEnd';
export const nonRuDocOrganControlName = 'NonRuDocOrgan';

/** The identity documents of a person. */
export interface DocumentInfoEmployeeModel {
  Docname?: string | null;
  Docser?: string;
  DocumentNumber?: string;
  DocumentDate?: Date | null;
  DocumentDepartment?: string;
  Docorgancode?: string;
  /** The document by which a foreigner may stay in Russia. */
  DopDocname?: string | null;
  DopDocser?: string;
  DopDocnum?: string;
  DopDocdate?: Date | null;
  DateDopEnd?: Date | null;
  DopDocorgan?: string;
}

/**
 * A list that is left out becomes an empty one in initialize.
 */
export interface DocumentInfoConfig {
  docNameRuItems?: SelectItemModel[];
  docNameNonRuItems?: SelectItemModel[];
  docDopNameItems?: SelectItemModel[];
}

const mainFields = {
  Docname: identTypeControlName,
  Docser: identDocSerControlName,
  DocumentNumber: identDocNumControlName,
  DocumentDate: identDocDateStartControlName,
  DocumentDepartment: identDocOrganControlName,
  Docorgancode: identDocOrganCodeControlName,
} as const;
const additionalFields = {
  DopDocname: nonRuTypeDocumentControlName,
  DopDocser: nonRuDocSerControlName,
  DopDocnum: nonRuDocNumControlName,
  DopDocdate: nonRuDocDateStartControlName,
  DateDopEnd: nonRuDocDateEndControlName,
  DopDocorgan: nonRuDocOrganControlName,
} as const;

type Fields = typeof mainFields & typeof additionalFields;
/**
 * Derived from the two tables, so a control added to either is accepted by the typed methods
 * without a second list of names.
 */
export type DocumentInfoControl = Fields[keyof Fields];

const additionalControls = Object.values(additionalFields);
/**
 * The series and the issuer of the second document stay optional even when the document itself is
 * required.
 */
const requiredAbroad: DocumentInfoControl[] = [
  nonRuTypeDocumentControlName,
  nonRuDocNumControlName,
  nonRuDocDateStartControlName,
  nonRuDocDateEndControlName,
];

/** The documents of a future card holder: the identity document and, for a foreigner, the one that allows them to stay. */
export class DocumentInfoFormViewModel extends FormBaseViewModel<DocumentInfoEmployeeModel, DocumentInfoControl> {
  /**
   * While this is false, fromModel skips the fields of the second document and getData leaves them
   * out.
   */
  NeedNonRuDocument = false;
  /** Only a Russian passport has the code of the department that issued it. */
  NeedOrganCode = true;
  documentTypesIdentRU: SelectItemModel[] = [];
  documentTypesIdentOther: SelectItemModel[] = [];
  documentTypesRight: SelectItemModel[] = [];

  constructor(readonly name: string) {
    super(() => ({}));
  }

  get isFormValid(): boolean {
    return this.Form.valid;
  }

  override initialize({ docDopNameItems = [], docNameNonRuItems = [], docNameRuItems = [] }: DocumentInfoConfig = {}): void {
    // The lists are assigned before super.initialize because getControls hands them to the
    // selects.
    this.documentTypesIdentRU = docNameRuItems;
    this.documentTypesIdentOther = docNameNonRuItems;
    this.documentTypesRight = docDopNameItems;
    super.initialize();
    // An empty type is ignored, so clearing the select for a moment leaves NeedOrganCode and the
    // required fields as they were until the next type is chosen.
    this.valueChanges(identTypeControlName)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((type) => type && this._followType(type));
  }

  override getControls(): FormControlViewModel[] {
    const text = (name: DocumentInfoControl, label: string, maxLength: number, required = false) =>
      new TextFormControlViewModel(name, '', { label, maxLength, required });
    const day = (name: DocumentInfoControl, label: string, options = {}) => new DateFormControlViewModel(name, null, { label, ...options });
    // Shared by both issue dates. The end date of the second document gets no such limit, as it
    // may lie in the future.
    const issued = { maxDate: getBankNow };
    return [
      new SelectFormControlViewModel(identTypeControlName, null, this.documentTypesIdentRU, { label: 'Документ', required: true }),
      new TextFormControlViewModel(identDocSerControlName, '', {
        label: 'Серия',
        maxLength: 10,
        required: true,
        customValidators: this._checkRussian(/^\d{4}$/, 'Укажите 4 цифры'),
      }),
      new TextFormControlViewModel(identDocNumControlName, '', {
        label: 'Номер',
        maxLength: 20,
        required: true,
        customValidators: this._checkRussian(/^\d{6}$/, 'Укажите 6 цифр'),
      }),
      day(identDocDateStartControlName, 'Дата выдачи', { ...issued, required: true }),
      text(identDocOrganControlName, 'Кем выдан', 200, true),
      new TextFormControlViewModel(identDocOrganCodeControlName, '', {
        label: 'Код подразделения',
        required: true,
        inputMode: 'numeric',
        kwMask: { mask: '999-999' },
        regexp: /^\d{3}-\d{3}$/,
      }),
      new SelectFormControlViewModel(nonRuTypeDocumentControlName, null, this.documentTypesRight, { label: 'Вид документа' }),
      text(nonRuDocSerControlName, 'Серия', 10),
      text(nonRuDocNumControlName, 'Номер', 20),
      day(nonRuDocDateStartControlName, 'Дата выдачи', issued),
      day(nonRuDocDateEndControlName, 'Действует до'),
      text(nonRuDocOrganControlName, 'Кем выдан', 200),
    ];
  }

  /** Offers the identity documents of citizens or of foreigners, and chooses the first one. */
  offerTypes(isCitizen: boolean): void {
    const items = isCitizen ? this.documentTypesIdentRU : this.documentTypesIdentOther;
    const control = this.getControl<SelectFormControlViewModel>(identTypeControlName);
    control?.setItems(items);
    // A type that is still chosen after the lists were exchanged is kept; the first one is set
    // only when there is none. With an empty list the value becomes undefined and no type is
    // chosen.
    if (!control?.getValue()) this.setFormValue(identTypeControlName, items[0]?.Value, true, false);
  }

  showNonRu(): void {
    this._showAdditional(requiredAbroad);
  }

  /** For foreigners who may stay without such a document. */
  showNonRuNonRequired(): void {
    this._showAdditional([]);
  }

  /**
   * Emptying the controls matters although getData skips them: the birth date is checked against
   * the issue date of the second document whether that is shown or not, and a later foreigner must
   * not inherit old values.
   */
  hideNonRu(): void {
    this._setRequired(additionalControls, []);
    for (const name of additionalControls) this.setFormValue(name, null, true, false);
    this.NeedNonRuDocument = false;
  }

  override fromModel(model: DocumentInfoEmployeeModel = {}, _editMode = false): void {
    // The type goes first because it decides which of the other fields are required and may empty
    // the department code.
    this._fill(model, ['Docname']);
    // This relies on the citizenship being set before the call, since that sets NeedNonRuDocument.
    // For a citizen, stored values of a second document are not loaded.
    if (this.NeedNonRuDocument) this._fill(model, Object.keys(additionalFields) as (keyof Fields)[]);
    // Filled in later, as a change of the document's type clears or changes these fields first.
    timer(0)
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._fill(model, ['Docser', 'DocumentNumber', 'DocumentDate', 'DocumentDepartment', 'Docorgancode']));
  }

  getData(): DocumentInfoEmployeeModel {
    // Spreading false adds nothing, so for a citizen the keys of the second document are absent
    // rather than null.
    const fields = { ...mainFields, ...(this.NeedNonRuDocument && additionalFields) };
    return Object.fromEntries(Object.entries(fields).map(([field, name]) => [field, this.getFormValue(name)]));
  }

  override updateModel(model: DocumentInfoEmployeeModel): void {
    Object.assign(model, this.getData());
  }

  resetForm(): void {
    this.reset();
  }

  /**
   * Clearing the type makes the following offerTypes choose the first foreign document: going from
   * 643 to 051 turns type 21 into 31. Additional controls that are not listed in the argument
   * become optional.
   */
  private _showAdditional(required: DocumentInfoControl[]): void {
    this.NeedNonRuDocument = true;
    this.setFormValue(identTypeControlName, null, true, false);
    this._setRequired(additionalControls, required);
  }

  private _followType(type: string): void {
    // A type counts as Russian unless it is in the foreign list. With 31 the series becomes
    // optional and the department code is emptied; with 21 both are required again.
    this.NeedOrganCode = !this.documentTypesIdentOther.some(({ Value }) => Value === type);
    const own: DocumentInfoControl[] = [identDocSerControlName, identDocOrganCodeControlName];
    this._setRequired(own, this.NeedOrganCode ? own : []);
    if (!this.NeedOrganCode) this.setFormValue(identDocOrganCodeControlName, '', true, false);
    // The number stays required for each type, so it is not in the list above, but its validator
    // reads NeedOrganCode and has to run again. The number 12345 is an error for type 21 and
    // passes for type 31.
    this.getControl(identDocNumControlName)?.Control.updateValueAndValidity({ emitEvent: false });
  }

  /**
   * Works in both directions: a name missing from the second list loses its requirement, so the
   * first list must hold each control whose state may change.
   */
  private _setRequired(names: readonly DocumentInfoControl[], required: DocumentInfoControl[]): void {
    for (const name of names) this.getControl(name)?.replaceOptions({ required: required.includes(name) }, { emitEvent: false });
  }

  /**
   * A missing or null value is written as an empty string, so filling the form again also removes
   * what an earlier model left there.
   */
  private _fill(model: DocumentInfoEmployeeModel, fields: (keyof Fields)[]): void {
    for (const field of fields) this.setFormValue({ ...mainFields, ...additionalFields }[field], model[field] ?? '', true, false);
  }

  /**
   * NeedOrganCode is read when the validator runs, not when it is built, so one validator serves
   * both kinds of document. An empty value passes here and is left to the required rule. For the
   * series, 4510 passes and 451 gives the message.
   */
  private _checkRussian(pattern: RegExp, message: string) {
    return ({ value }: { value: unknown }) =>
      !value || !this.NeedOrganCode || pattern.test(String(value)) ? null : { error: { message } };
  }
}
