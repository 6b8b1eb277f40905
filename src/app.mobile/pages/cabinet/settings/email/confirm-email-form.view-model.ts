/*
 * Asks for the one-time code that confirms a new e-mail address. The form has a single required
 * control, and updateModel reads it back by its name, 'code', to fill the model.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export class ConfirmEmailModel {
  Code = '';
}

export class ConfirmEmailFormViewModel extends FormBaseViewModel<ConfirmEmailModel> {
  constructor() {
    super(() => new ConfirmEmailModel());
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('code', '', {
        label: 'Пароль из письма',
        floatLabelMode: true,
        required: true,
        inputMode: 'numeric',
        autocomplete: 'one-time-code',
        showValidationIcon: false,
      }),
    ];
  }

  override updateModel(model: ConfirmEmailModel): void {
    // A code pasted with spaces around it still counts: ' 1234 ' becomes '1234', and a missing
    // value becomes ''.
    model.Code = String(this.getFormValue('code') ?? '').trim();
  }
}
