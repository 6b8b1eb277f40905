/*
 * Describes a form with one required field and returns its value as a plain string.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

/** The code that confirms a registration. */
export class AuthCodeFormViewModel extends FormBaseViewModel<string> {
  constructor() {
    // The form's model is a string, so its empty state is '' and not an object.
    super(() => '');
    this.initialize();
  }

  /**
   * The confirmation template looks the control up by the name AuthCode, so both have to change
   * together.
   */
  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('AuthCode', '', {
        required: true,
        label: 'Код подтверждения',
        inputMode: 'numeric',
        autocomplete: 'one-time-code',
        regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
      }),
    ];
  }

  /**
   * There is no object to copy fields into, so the value is returned directly, with '' in place of
   * a missing one.
   */
  override toModel(): string {
    return this.getFormValue('AuthCode') ?? '';
  }
}
