/*
 * Defines a form with one field, whose value becomes the new login as a bare string.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

/** The form with which users choose a new login. */
export class ChangeLoginFormViewModel extends FormBaseViewModel<string> {
  /** The change is being sent. */
  Update = false;

  constructor() {
    // The model starts as an empty string. A string can't be filled in place, so toModel reads the
    // field instead.
    super(() => '');
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('NewLogin', '', {
        required: true,
        label: 'Новый логин',
        floatLabelMode: true,
        autocomplete: 'username',
        minLength: 4,
        maxLength: 50,
        customValidators: [ValidationService.denyEmailLogin()],
      }),
    ];
  }

  /**
   * Trims both ends and turns a missing value into an empty string: ' anna ' gives 'anna'.
   */
  override toModel(): string {
    return String(this.getFormValue('NewLogin') ?? '').trim();
  }
}
