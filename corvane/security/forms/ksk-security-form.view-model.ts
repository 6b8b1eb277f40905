/*
 * Describes a form with one required text field and copies what was entered there into the
 * security model's Input. The constructor initializes the form before it loads the model.
 */
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityViewModel } from './security.view-model';

/** A one-time key from the card that the user has got from the bank. */
export class KskSecurityFormViewModel extends SecurityViewModel {
  constructor(model: SecurityModel) {
    super(model);
    this.initialize();
    this.fromModel(model);
  }

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Code', '', {
        required: true,
        floatLabelMode: true,
        label: 'Одноразовый ключ',
        autocomplete: 'one-time-code',
        autofocus: true,
        showValidationIcon: false,
      }),
    ];
  }

  override updateModel(model: SecurityModel): void {
    // A form value of null or undefined becomes an empty string, so Input is set in either case.
    model.Input = this.getFormValue('Code') ?? '';
  }
}
