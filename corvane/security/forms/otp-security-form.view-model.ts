/*
 * Describes a form with two required fields, a list of tokens and a code, and copies both values
 * into the security model. The list is built from the tokens that this model brings along.
 */
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectCustomFormControlViewModel } from 'corvane/form-controls/view-models/select-custom-form-control.view-model';
import { SelectCustomItemModel } from 'corvane/form-controls/view-models/select-custom-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { OtpSecurityModel } from 'corvane/security/core/otp-security.model';
import { SecurityViewModel } from './security.view-model';

/** A code from one of the user's tokens. */
export class OtpSecurityFormViewModel extends SecurityViewModel<OtpSecurityModel> {
  constructor(model: OtpSecurityModel) {
    // Must come first, as getControls reads the tokens from SecurityModel.
    super(model);
    this.initialize();
    this.fromModel(model);
  }

  override getControls(): FormControlViewModel[] {
    // The user sees the serial, while the item's value is the whole token, which updateModel hands
    // on as SelectedToken.
    const tokens = this.SecurityModel.OtpTokens.map((token) => new SelectCustomItemModel(token, token.Serial));
    // No token is preselected, so the user has to choose even if there is just one.
    return [
      new SelectCustomFormControlViewModel('Otp', null, tokens, { required: true, floatLabelMode: true, label: 'Список токенов' }),
      new TextFormControlViewModel('Code', '', {
        required: true,
        floatLabelMode: true,
        label: 'Код из смс',
        autocomplete: 'one-time-code',
        showValidationIcon: false,
      }),
    ];
  }

  override updateModel(model: OtpSecurityModel): void {
    model.SelectedToken = this.getFormValue('Otp');
    model.Input = this.getFormValue('Code') ?? '';
  }
}
