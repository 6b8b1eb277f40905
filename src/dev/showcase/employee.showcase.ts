/*
 * Shows the employee form twice: once as it is created and once filled with a foreign citizen's
 * details. Both view models come from createForm and use the same country and document lists. The
 * constructor prepares the second one before the first render, in a fixed order: values, then
 * read-only controls, then edit mode.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { EmployeeInfoFormMobileComponent } from 'corvane/employee/components/info-form/employee-info-form-mobile.component';
import { EmployeeInfoFormViewModel } from 'corvane/employee/view-models/employee-info-form.view-model';
import { Address } from 'corvane/user/models/address';
import { DevStateComponent } from '../dev-state.component';

const countries = [new DictionaryBaseModel({ code: '643', name: 'Россия' }), new DictionaryBaseModel({ code: '398', name: 'Казахстан' })];
const documents = [
  new DictionaryBaseModel({ code: '21', name: 'Паспорт гражданина РФ' }),
  new DictionaryBaseModel({ code: '31', name: 'Паспорт иностранного гражданина' }),
];
/**
 * Each call builds a separate view model, so the forms share the dictionary arrays but not their
 * field values.
 */
const createForm = () => new EmployeeInfoFormViewModel(countries, documents);

@Component({
  selector: 'dev-employee',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DevStateComponent, EmployeeInfoFormMobileComponent],
  template: `
    <dev-state name="Новый сотрудник"><employee-info-form [model]="newcomer" /></dev-state>
    <dev-state name="Иностранец, которого знает банк"><employee-info-form [model]="known" /></dev-state>
  `,
})
export class EmployeeShowcaseComponent {
  protected readonly newcomer = createForm();
  protected readonly known = createForm();

  constructor() {
    // Assigning onto a new Address keeps its class and the defaults of the parts not given here.
    const address = Object.assign(new Address(), { Region: 'Московская область', City: 'Долгопрудный', Street: 'Лесная', House: '12А' });
    // Months count from zero, so the dates are 2 March 1990 and 2 March 2020. The actual address
    // is left empty and the "same address" flag is false, so the two addresses stay separate.
    this.known.setFormValues({
      fullName: 'Ахметова Айгуль Константиновна-Бейбарысовна',
      birthDate: new Date(1990, 2, 2),
      countryCode: 'Казахстан',
      isResident: false,
      docNum: 'N12345678',
      docIssueDate: new Date(2020, 2, 2),
      docIssuedBy: 'МВД Республики Казахстан',
      addressReg: address,
      addressFact: new Address(),
      isRegAndFactAddressSame: false,
    });
    this.known.setSelectedControlsReadonly();
    this.known.showEditMode = true;
  }
}
