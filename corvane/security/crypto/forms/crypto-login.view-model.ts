/*
 * Asks for a single PIN and combines it with the token's id and type from the constructor into a
 * CryptoProviderLoginModel.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CryptoProviderLoginModel } from 'corvane/security/crypto/request/crypto-provider-login.model';
import { createPinControl } from './create-pin-control';

/** Asks for the PIN of a token that wants it. */
export class CryptoLoginViewModel extends FormBaseViewModel<CryptoProviderLoginModel> {
  constructor(
    private readonly _deviceId: string,
    private readonly _type: SecurityTypes,
  ) {
    super(() => new CryptoProviderLoginModel());
  }

  override getControls(): FormControlViewModel[] {
    return [createPinControl('Code', 'Введите PIN-код устройства:', { autofocus: true })];
  }

  /**
   * The field is named Code but fills Pin, so a new name must be changed both here and in
   * getControls. The id and type tell which token the PIN belongs to.
   */
  override updateModel(model: CryptoProviderLoginModel): void {
    model.DeviceId = this._deviceId;
    model.Pin = this.getFormValue('Code');
    model.Type = this._type;
  }
}
