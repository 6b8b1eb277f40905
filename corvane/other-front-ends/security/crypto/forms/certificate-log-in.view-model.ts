import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CryptoModuleOptions } from 'corvane/security/crypto/request/crypto-module.options';
import { CryptoProviderLoginModel } from 'corvane/security/crypto/request/crypto-provider-login.model';
import { createPinControl } from 'corvane/security/crypto/forms/create-pin-control';

/** The PIN of a token. The field contains the manufacturer's default PIN at first. */
export class CertificateLogInViewModel extends FormBaseViewModel<CryptoProviderLoginModel> {
  constructor(
    private readonly _deviceId: string,
    private readonly _type: SecurityTypes,
  ) {
    super(() => new CryptoProviderLoginModel());
  }

  override getControls(): FormControlViewModel[] {
    return [createPinControl('Pin', 'PIN-код', { autofocus: true }, CryptoModuleOptions.Instance.Base.getDefaultPin(this._type))];
  }

  override updateModel(model: CryptoProviderLoginModel): void {
    model.DeviceId = this._deviceId;
    model.Pin = this.getFormValue('Pin');
    model.Type = this._type;
  }
}
