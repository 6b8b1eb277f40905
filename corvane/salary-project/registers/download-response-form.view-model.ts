/*
 * Offers two radio buttons and turns the chosen one into a boolean through withErrors. The choice
 * is kept in the form's single control as the text 'true' or 'false'.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { RadioButtonTypes } from 'corvane/form-controls/view-models/radio-button-types';

/** Lets the user choose whether the bank's answer to a register includes the errors. */
export class SalaryProjectDownloadResponseFormViewModel extends FormBaseViewModel<object, 'RadioControl'> {
  constructor() {
    super(() => ({}));
    this.initialize();
  }

  get withErrors(): boolean {
    // Compares with text because the string 'false' would itself count as true. An empty value
    // also gives false.
    return this.getFormValue('RadioControl') === 'true';
  }

  override getControls(): FormControlViewModel[] {
    const items = [
      new RadioButtonItemViewModel('Сформировать файл без учета ошибок', 'false'),
      new RadioButtonItemViewModel('Сформировать файл с учетом ошибок', 'true'),
    ];
    // The second argument preselects the file without errors, so it has to equal the value of one
    // of the items.
    return [new RadioButtonFormControlViewModel('RadioControl', 'false', items, { type: RadioButtonTypes.Column })];
  }
}
