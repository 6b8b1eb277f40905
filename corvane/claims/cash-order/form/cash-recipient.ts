import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { RecipientModel } from 'corvane/dictionary/recipient.model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { EmployeeInfoForElectronicCheckbookModel } from 'corvane/user/models/employee-info-for-electronic-checkbook.model';

const russia = '643';

/** The person who withdraws the cash or pays it in, chosen from those whom the company has named to the bank. */
export class CashRecipient {
  readonly Control: SelectFormControlViewModel;
  RecipientList: RecipientModel[] = [];

  private _countries: DictionaryBaseModel[] = [];
  /** The person in the order with which the form was opened. */
  private _stored?: RecipientModel;
  /** An existing order is being changed: its person can stay even if the company's list no longer contains them. */
  private _isStoredKept = false;

  constructor(
    label: string,
    /** People who pay in cash must give the bank more data than those who withdraw it. */
    readonly isContributor = false,
  ) {
    this.Control = new SelectFormControlViewModel('Recipient', undefined, [], {
      required: true,
      resultValue: 'object',
      showDescription: true,
      label,
      customValidators: [ValidationService.isRecipientExsit(), ({ value }) => this._checkPerson(value)],
    });
  }

  get person(): RecipientModel | undefined {
    return (this.Control.CurrentValue as SelectItemModel | null)?.RelatedData;
  }

  setList(recipients: RecipientModel[] = [], countries?: DictionaryBaseModel[]): void {
    this._countries = countries ?? this._countries;
    const { _stored: stored } = this;
    const known = recipients.map((person) => (stored && isSamePerson(person, stored) ? complete(person, stored) : person));
    const isMissing = stored && !known.some((person) => isSamePerson(person, stored));
    this.RecipientList = isMissing && this._isStoredKept ? [...known, stored] : known;
    this.Control.ListItems = this.RecipientList.map((person) => person.createSeletItem());
    this.Control.Control.updateValueAndValidity();
  }

  /** Chooses a person who was just added or corrected, without waiting for the company's list to be read again. */
  take(saved: RecipientModel): void {
    const others = this.RecipientList.filter(({ Id }) => Id === undefined || String(Id) !== String(saved.Id));
    this.setList([...others, saved]);
    this.Control.setValue(this.Control.ListItems.find(({ RelatedData }) => isSamePerson(RelatedData, saved)));
  }

  /**
   * Chooses the person by their document, not only by name. If the company's list no longer contains them, they stay in an order that is
   * changed; for a copy the user must choose somebody else.
   */
  fromModel(stored: EmployeeInfoForElectronicCheckbookModel, editMode = false): void {
    if (!stored.name) return;
    const person = (this._stored = toPerson(stored));
    this._isStoredKept = editMode;
    this.setList(this.RecipientList);
    const item = this.Control.ListItems[this.RecipientList.findIndex((listed) => isSamePerson(listed, person))];
    if (item) this.Control.setValue(item, true, false);
  }

  convertToEmployeeInfoForElectronicCheckbook(): Partial<EmployeeInfoForElectronicCheckbookModel> {
    const { person } = this;
    if (!person) return {};
    const countryCode = this._findCountry(person)?.Code;
    return {
      name: person.RecipientFullName,
      birthDate: person.RecipientBirthdate,
      birthPlace: person.RecipientBirthplace,
      docDate: person.RecipientDocIssueDate,
      countryCode,
      docTypeId: Number(person.RecipientDocTypeId) || undefined,
      docNum: person.RecipientDocNum,
      docOrgan: person.RecipientDocIssueBy,
      address: person.RecipientAddress,
      phoneNumber: person.RecipientPhone,
      isResident: countryCode === russia,
      ...(person.RecipientDocSer && { docSer: person.RecipientDocSer }),
      ...(person.RecipientDocDepCode && { docOrganCode: person.RecipientDocDepCode }),
    };
  }

  private _findCountry({ RecipientResident }: RecipientModel): DictionaryBaseModel | undefined {
    return this._countries.find(({ Code }) => Code === RecipientResident);
  }

  private _checkPerson(item?: SelectItemModel | null) {
    const person = item?.RelatedData as RecipientModel | undefined;
    if (!person) return null;
    if (!this._findCountry(person)) return { person: { message: 'Укажите гражданство этого человека' } };
    const isComplete = !this.isContributor || (person.RecipientAddress && person.RecipientBirthplace);
    return isComplete ? null : { person: { message: 'Укажите место рождения и адрес этого человека' } };
  }
}

function toPerson(stored: EmployeeInfoForElectronicCheckbookModel): RecipientModel {
  return Object.assign(new RecipientModel(), {
    RecipientFullName: stored.name,
    RecipientBirthdate: stored.birthDate,
    RecipientResident: stored.countryCode,
    RecipientDocTypeId: stored.docTypeId,
    RecipientDocSer: stored.docSer,
    RecipientDocNum: stored.docNum,
    RecipientDocIssueBy: stored.docOrgan,
    RecipientDocIssueDate: stored.docDate,
    RecipientDocDepCode: stored.docOrganCode,
    RecipientBirthplace: stored.birthPlace,
    RecipientAddress: stored.address,
    RecipientPhone: stored.phoneNumber,
  });
}

/** Fills missing data from the stored order, which may contain more than the company's list. */
function complete(person: RecipientModel, stored: RecipientModel): RecipientModel {
  const known = Object.entries(person).filter(([, value]) => value !== undefined && value !== null && value !== '');
  return Object.assign(new RecipientModel(), stored, Object.fromEntries(known));
}

function isSamePerson(one: RecipientModel, other: RecipientModel): boolean {
  const keys = ['RecipientFullName', 'RecipientDocSer', 'RecipientDocNum'] as const;
  return keys.every((key) => (one[key] ?? '') === (other[key] ?? ''));
}

/** Forms in which the user can add another person. */
export interface RecipientForm extends FormBaseViewModel {
  readonly Recipient: CashRecipient;
}
