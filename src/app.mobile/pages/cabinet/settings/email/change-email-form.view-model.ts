/*
 * Describes a form with one required field for a new e-mail address and copies its value into the
 * model. Checking and copying both trim the value, so the address that is sent is the one that was
 * checked.
 */
import { FormControl } from '@angular/forms';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export class ChangeEmailModel {
  email = '';
}

export class ChangeEmailFormViewModel extends FormBaseViewModel<ChangeEmailModel> {
  constructor() {
    super(() => new ChangeEmailModel());
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    // The validator expects a control and not a text, so the trimmed value is wrapped in a
    // temporary FormControl below.
    const isAddress = ValidationService.getEmailValidatorForChangeEmail('ChangeEmail.ValidateEmailMessage', true);
    return [
      new TextFormControlViewModel('email', '', {
        label: 'Новый адрес электронной почты',
        floatLabelMode: true,
        required: true,
        inputMode: 'email',
        autocomplete: 'email',
        // Spaces around a copied address are ignored, and not sent.
        customValidators: ({ value }) => isAddress(new FormControl(String(value ?? '').trim())),
      }),
    ];
  }

  override updateModel(model: ChangeEmailModel): void {
    // The fallback comes before String(), so a missing value becomes '' and not the word
    // "undefined".
    model.email = String(this.getFormValue('email') ?? '').trim();
  }
}
