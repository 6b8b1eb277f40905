/*
 * Provides a form with a single checkbox, unticked at first and not required, for choosing all
 * rows; ticking the rows themselves is left to the code that uses the form.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** The checkbox that chooses all rows of a list. */
export class SalaryProjectTableFormViewModel extends FormBaseViewModel<object, 'CheckboxAll'> {
  constructor() {
    super(() => ({}));
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    return [new CheckboxFormControlViewModel('CheckboxAll', false, { required: false, showMessage: false, label: 'Выбрать все' })];
  }
}
