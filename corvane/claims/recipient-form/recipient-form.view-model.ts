import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { RecipientDto, RecipientModel } from 'corvane/dictionary/recipient.model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export type RecipientControl =
  | 'EmployeeFullname'
  | 'EmployeeBirthday'
  | 'EmployeeBirthplace'
  | 'EmployeeCountry'
  | 'EmployeePhone'
  | 'EmployeeAddress'
  | 'EmployeeDocType'
  | 'EmployeeDocSer'
  | 'EmployeeDocNum'
  | 'EmployeeDocIssuedDate'
  | 'EmployeeDocIssuedBy'
  | 'EmployeeDocDepCode';

const russia = '643';
const russianPassport = '21';

/** Somebody who may fetch the company's cash or bring it, with the document that they show at the counter. */
export class RecipientFormViewModel extends FormBaseViewModel<RecipientDto, RecipientControl> {
  Id?: number | string;

  constructor(
    private readonly _countries: DictionaryBaseModel[],
    private readonly _documents: DictionaryBaseModel[],
    /** Who brings cash has to say more of themselves. */
    readonly isContributor = false,
  ) {
    super(() => ({}));
    this.initialize();
    this._followDocument();
    this.valueChanges('EmployeeDocType')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this._followDocument());
  }

  /** Only a Russian passport has a series and the code of the department. */
  get isRussianPassport(): boolean {
    return this.getFormValue('EmployeeDocType') === russianPassport;
  }

  override getControls(): FormControlViewModel[] {
    const text = (name: RecipientControl, label: string, maxLength: number, required = true) =>
      new TextFormControlViewModel(name, '', { label, maxLength, required });
    const past = { required: true, maxDate: new Date() };
    return [
      text('EmployeeFullname', 'Фамилия, имя и отчество', 150),
      new DateFormControlViewModel('EmployeeBirthday', undefined, { ...past, label: 'Дата рождения' }),
      text('EmployeeBirthplace', 'Место рождения', 200, this.isContributor),
      new SelectFormControlViewModel('EmployeeCountry', russia, toItems(this._countries), { required: true, label: 'Гражданство' }),
      new PhoneFormControlViewModel('EmployeePhone', '', { required: false, label: 'Телефон' }),
      text('EmployeeAddress', 'Адрес регистрации', 250, this.isContributor),
      new SelectFormControlViewModel('EmployeeDocType', russianPassport, toItems(this._documents), { required: true, label: 'Документ' }),
      new TextFormControlViewModel('EmployeeDocSer', '', { label: 'Серия', inputMode: 'numeric', kwMask: { mask: '9999', unMask: true } }),
      text('EmployeeDocNum', 'Номер', 20),
      new DateFormControlViewModel('EmployeeDocIssuedDate', undefined, { ...past, label: 'Дата выдачи документа' }),
      text('EmployeeDocIssuedBy', 'Кем выдан', 200),
      new TextFormControlViewModel('EmployeeDocDepCode', '', {
        label: 'Код подразделения',
        inputMode: 'numeric',
        kwMask: { mask: '999-999' },
      }),
    ];
  }

  override fromModel(person?: RecipientModel): void {
    if (!person) return;
    this.Id = person.Id;
    const values: Partial<Record<RecipientControl, unknown>> = {
      EmployeeFullname: person.RecipientFullName,
      EmployeeBirthday: person.RecipientBirthdate,
      EmployeeBirthplace: person.RecipientBirthplace,
      EmployeeCountry: person.RecipientResident,
      EmployeePhone: person.RecipientPhone,
      EmployeeAddress: person.RecipientAddress,
      EmployeeDocType: person.RecipientDocTypeId && String(person.RecipientDocTypeId),
      EmployeeDocSer: person.RecipientDocSer,
      EmployeeDocNum: person.RecipientDocNum,
      EmployeeDocIssuedDate: person.RecipientDocIssueDate,
      EmployeeDocIssuedBy: person.RecipientDocIssueBy,
      EmployeeDocDepCode: person.RecipientDocDepCode,
    };
    for (const [name, value] of Object.entries(values)) this.setFormValue(name as RecipientControl, value ?? null, true, false);
  }

  override updateModel(person: RecipientDto): void {
    const text = (name: RecipientControl) => String(this.getFormValue(name) ?? '').trim();
    const day = (name: RecipientControl) => formatDateOnlyString(this.getFormValue(name), false);
    Object.assign(person, {
      id: this.Id,
      fullName: text('EmployeeFullname'),
      birthdate: day('EmployeeBirthday'),
      birthPlace: text('EmployeeBirthplace'),
      resident: text('EmployeeCountry'),
      phone: text('EmployeePhone'),
      address: text('EmployeeAddress'),
      docTypeId: text('EmployeeDocType'),
      docSer: this.isRussianPassport ? text('EmployeeDocSer') : '',
      docNum: text('EmployeeDocNum'),
      docIssueDate: day('EmployeeDocIssuedDate'),
      docIssueBy: text('EmployeeDocIssuedBy'),
      docDepCode: this.isRussianPassport ? text('EmployeeDocDepCode') : '',
    } satisfies RecipientDto);
  }

  private _followDocument(): void {
    const required = this.isRussianPassport;
    for (const name of ['EmployeeDocSer', 'EmployeeDocDepCode'] as const) {
      this.ControlsMap[name].replaceOptions({ required }, { emitEvent: false });
      this.ControlsMap[name].setDisabled(!required, { emitEvent: false });
    }
  }
}

function toItems(entries: DictionaryBaseModel[]): SelectItemModel[] {
  return entries.map(({ Code, Name }) => new SelectItemModel(Code, Name ?? ''));
}
