import { Directive, Input } from '@angular/core';

import { EmployeeInfoFormViewModel } from 'corvane/employee/view-models/employee-info-form.view-model';

/** Base for the form of a person, which each front end draws in its own way. */
@Directive()
export abstract class EmployeeInfoFormBase {
  @Input({ required: true }) model!: EmployeeInfoFormViewModel;
}
