import { Directive, Input } from '@angular/core';

import { EmployeeInfoFormViewModel } from 'corvane/employee/view-models/employee-info-form.view-model';

/** Every front end draws the form of a person in its own way. */
@Directive()
export abstract class EmployeeInfoFormBase {
  @Input({ required: true }) model!: EmployeeInfoFormViewModel;
}
