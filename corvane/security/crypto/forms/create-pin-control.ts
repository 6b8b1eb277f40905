import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CryptoModuleOptions } from 'corvane/security/crypto/request/crypto-module.options';

/** A field for the PIN of a token. */
export function createPinControl(name: string, label: string, options: FormControlOptions = {}, pin = ''): TextFormControlViewModel {
  return new TextFormControlViewModel(name, pin, {
    label,
    required: true,
    inputType: 'password',
    // A tick would look as if the PIN were right.
    showValidationIcon: false,
    hideTogglePasswordVisibleIcon: CryptoModuleOptions.Instance.Base.HideTogglePasswordVisibleIcon,
    ...options,
  });
}
