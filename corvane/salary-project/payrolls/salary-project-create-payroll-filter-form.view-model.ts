/*
 * Filters the lines of a long payroll by one text field. OnChange passes on what the user types
 * and on the way notes whether a reset is worth offering; resetFilter empties the field again.
 */
import { Observable, tap } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export interface SalaryProjectCreatePayrollFilterFormModel {
  Search?: string;
}

/** The search in a long payroll. */
export class SalaryProjectCreatePayrollFilterFormViewModel extends FormBaseViewModel<SalaryProjectCreatePayrollFilterFormModel, 'Search'> {
  ShowReset = false;

  constructor() {
    super(() => ({}));
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Search', '', {
        required: false,
        maxLength: 100,
        showLabel: false,
        placeholder: 'Начните вводить название',
      }),
    ];
  }

  override fromModel({ Search }: SalaryProjectCreatePayrollFilterFormModel): void {
    this.setFormValue('Search', Search);
  }

  override updateModel(model: SalaryProjectCreatePayrollFilterFormModel): void {
    model.Search = this.getFormValue('Search');
  }

  OnChange(): Observable<string | null> {
    // Once a text has been typed, ||= keeps ShowReset true even if the field is emptied by hand;
    // in this class only resetFilter lowers it. The flag is set in tap, so it only changes while
    // someone subscribes.
    return this.valueChanges('Search').pipe(tap((text) => (this.ShowReset ||= Boolean(text))));
  }

  resetFilter(): void {
    this.ShowReset = false;
    this.setFormValue('Search', '');
  }
}
