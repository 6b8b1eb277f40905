import { takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { toPlainPhone } from 'corvane/core/utils/written-phone';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { EntitledPersonDto } from 'corvane/user/entitled-persons/entitled-person.model';
import { EntitledPersonModel } from '../entitled-person.model';

export type ExecutorControl = 'Employee' | 'Phone';

/** The person whom the bank may ask about a claim: one of the company's contact persons, or a new one. */
export class ClaimExecutor {
  private _persons: EntitledPersonModel[] = [];
  /** The contact person who was chosen last; undefined once the name is another one. */
  private _person?: EntitledPersonModel;

  constructor(private readonly _form: FormBaseViewModel) {}

  getControls(persons: EntitledPersonModel[], isPhoneRequired = false): FormControlViewModel[] {
    this._persons = persons;
    const items = persons.map((person) => new SelectItemModel(person.Fio, person.Fio ?? '', person.Position, undefined, person));
    return [
      new AutocompleteInputFormControlViewModel('Employee', '', items, {
        label: 'ФИО исполнителя',
        required: true,
        allowInput: true,
        maxLength: 150,
      }),
      new PhoneFormControlViewModel('Phone', '', { label: 'Телефон исполнителя', required: isPhoneRequired }),
    ];
  }

  initPersonValueChangesSub(): void {
    this._form
      .valueChanges('Employee')
      .pipe(takeUntil(this._form.takeUntil$))
      .subscribe((name: string) => this._find(name));
  }

  fromModel({ Employee, Phone }: { Employee?: string; Phone?: string }): void {
    this._form.setFormValue('Employee', Employee ?? '', true, false);
    this._form.setFormValue('Phone', Phone ?? '', true, false);
    const namesakes = this._persons.filter(({ Fio }) => !!Fio && Fio === Employee);
    const isMeant = (person: EntitledPersonModel) => toPlainPhone(person.Phone) === toPlainPhone(Phone);
    this._person = namesakes.find(isMeant) ?? (namesakes.length === 1 ? namesakes[0] : undefined);
  }

  updateModel(model: { Employee?: string; Phone?: string }): void {
    model.Employee = this._form.getFormValue('Employee');
    model.Phone = this._form.getFormValue('Phone');
  }

  /** The data with which the contact person is saved: that of the form, added to the known data. */
  getSelectedPerson(): EntitledPersonDto {
    return { ...this._person?.toDto(), fio: this._form.getFormValue('Employee'), phone: this._form.getFormValue('Phone') };
  }

  private _find(name: string): void {
    const field = this._form.getControl<AutocompleteInputFormControlViewModel>('Employee');
    const found: EntitledPersonModel | undefined = field?.findItem(name)?.RelatedData;
    const known = this._person?.Phone;
    if (found || !isNameOf(this._person, name)) this._person = found;
    // A phone that the user has typed stays when the name isn't in the list.
    const isTyped = !found && this._form.getFormValue('Phone') !== toPlainPhone(known);
    if (!isTyped) this._form.setFormValue('Phone', toPlainPhone(found?.Phone), true, false);
  }
}

/** True for the same name, also with an added patronymic. A longer word is another name: Александр, Александра. */
function isNameOf(person: EntitledPersonModel | undefined, name: string): boolean {
  const [known, given] = [person?.Fio, name].map((text) => (text ?? '').trim().split(/\s+/).map(normalizeQuery));
  return !!known[0] && known.every((word, index) => word === given[index]);
}
