/*
 * Holds the state of the recipient form: its own address, phone and choice of an employee, and a
 * nested form with the name, birth and document data. Values come in from a stored person through
 * `fromModel`, or from a chosen employee through `_complete`. They go out through `updateModel`,
 * which merges both forms into one flat entry.
 */
import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { RecipientDto, RecipientModel } from 'corvane/dictionary/recipient.model';
import { EmployeeInfoFormViewModel } from 'corvane/employee/view-models/employee-info-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { EmployeeInfoForElectronicCheckbookModel } from 'corvane/user/models/employee-info-for-electronic-checkbook.model';

/** A person who may withdraw the company's cash or pay it in, with the identity document that they show at the office. */
export class RecipientFormViewModel extends FormBaseViewModel<RecipientDto, 'Known' | 'Address' | 'Phone'> {
  /**
   * Undefined for a person who hasn't been saved yet. `updateModel` sends it along, and the
   * manager keeps it when the server returns no id.
   */
  Id?: number | string;

  constructor(
    readonly employeeInfoModel: EmployeeInfoFormViewModel,
    /** People who pay in cash must give more data. */
    readonly isContributor = false,
    /** Employees from whose data the form can be filled. */
    readonly known: EmployeeInfoForElectronicCheckbookModel[] = [],
  ) {
    super(() => ({}));
    // Has to follow `super`: `getControls` reads `known` and `isContributor`, and parameter
    // properties are assigned only after `super` returns.
    this.initialize();
    employeeInfoModel.isShowBirthplace = isContributor;
    // Hidden fields keep the stored values, which must not make the form invalid.
    for (const name of ['Address', 'Phone'] as const) this.ControlsMap[name].setDisabled(!isContributor);
    // A group is invalid while a nested one is, so the component's single check of `Form.valid`
    // covers the document's fields too.
    this.Form.setControl('Employee', employeeInfoModel.Form);
    // Passes the end of this form on to the nested one, so the component has to unsubscribe only
    // here.
    this.takeUntil$.subscribe(() => employeeInfoModel.unsubscribeFromChanges());
    // The value is an index in the form of a string, so the first employee's '0' is truthy and
    // gets through, while an emptied choice is skipped and leaves the fields as they are.
    this.valueChanges('Known')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((index) => index && this._complete(known[Number(index)]));
  }

  override getControls(): FormControlViewModel[] {
    // The value of an item is its position in `known`, so employees with the same name stay
    // distinct. The order of `known` must not change afterwards, or a choice would fill in someone
    // else's data.
    const people = this.known.map(({ name = '' }, index) => new SelectItemModel(String(index), name));
    return [
      new SelectFormControlViewModel('Known', null, people, { label: 'Сотрудник компании', required: false }),
      new TextFormControlViewModel('Address', '', { label: 'Адрес регистрации', maxLength: 250, required: this.isContributor }),
      new PhoneFormControlViewModel('Phone', '', { label: 'Телефон' }),
    ];
  }

  override fromModel(person?: RecipientModel): void {
    // A new person keeps the initial values of the controls and has no `Id`.
    if (!person) return;
    this.Id = person.Id;
    this.setFormValue('Address', person.RecipientAddress ?? '', true, false);
    this.setFormValue('Phone', person.RecipientPhone ?? '', true, false);
    // The nested form takes the type of document as a string, so 21 becomes '21'; a missing type
    // or 0 becomes undefined.
    this.employeeInfoModel.setFormValues({
      fullName: person.RecipientFullName,
      birthDate: person.RecipientBirthdate ?? undefined,
      birthPlace: person.RecipientBirthplace,
      countryCode: person.RecipientResident,
      docType: person.RecipientDocTypeId ? String(person.RecipientDocTypeId) : undefined,
      docSer: person.RecipientDocSer,
      docNum: person.RecipientDocNum,
      docIssueDate: person.RecipientDocIssueDate ?? undefined,
      docIssuedBy: person.RecipientDocIssueBy,
      docDepCode: person.RecipientDocDepCode,
    });
  }

  override updateModel(person: RecipientDto): void {
    const data = this.employeeInfoModel.getData();
    // The address and phone are included for those who aren't contributors too, so that editing
    // such a person doesn't drop the stored values. An address of spaces only becomes an empty
    // string. `satisfies` makes the compiler reject a misspelt or wrongly typed field, which
    // `Object.assign` alone would accept.
    Object.assign(person, {
      id: this.Id,
      fullName: data.fullName,
      birthdate: formatDateOnlyString(data.birthDate, false),
      birthPlace: data.birthPlace,
      resident: this.employeeInfoModel.getFormValue('EmployeeCountry'),
      phone: this.getFormValue('Phone') ?? '',
      address: String(this.getFormValue('Address') ?? '').trim(),
      docTypeId: data.docType,
      docSer: data.docSer,
      docNum: data.docNum,
      docIssueDate: formatDateOnlyString(data.docIssueDate, false),
      docIssueBy: data.docIssuedBy,
      docDepCode: data.docDepCode,
    } satisfies RecipientDto);
  }

  /**
   * Replaces what the user has typed so far: an employee without an address or phone empties that
   * field. `Id` isn't touched, so choosing an employee doesn't turn a new entry into an existing
   * one.
   */
  private _complete(person: EmployeeInfoForElectronicCheckbookModel): void {
    this.setFormValue('Address', person.address ?? '', true, false);
    this.setFormValue('Phone', person.phoneNumber ?? '', true, false);
    this.employeeInfoModel.setFormValues({
      fullName: person.name,
      birthDate: person.birthDate ?? undefined,
      birthPlace: person.birthPlace,
      countryCode: person.countryCode,
      docType: person.docTypeId ? String(person.docTypeId) : undefined,
      docSer: person.docSer,
      docNum: person.docNum,
      docIssueDate: person.docDate ?? undefined,
      docIssuedBy: person.docOrgan,
      docDepCode: person.docOrganCode,
    });
  }
}
