/*
 * Collects the old and the new PIN of one token and puts them into a CryptoChangePinModel with the
 * token's id and type. The repeated PIN serves only for comparison and isn't copied to the model.
 */
import { AbstractControl, ValidationErrors } from '@angular/forms';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CryptoChangePinModel } from 'corvane/security/crypto/request/crypto-change-pin.model';
import { createPinControl } from './create-pin-control';

/**
 * Passed to the new PIN only, so a shorter current PIN isn't held to it.
 */
const minLength = 6;

/** The form for a token's new PIN, which has to be entered twice. */
export class ChangePinViewModel extends FormBaseViewModel<CryptoChangePinModel> {
  constructor(
    private readonly _deviceId: string,
    private readonly _type: SecurityTypes,
  ) {
    super(() => new CryptoChangePinModel());
    this.initialize();
    // Angular doesn't rerun a field's validators when a sibling changes. Without this, entering
    // 123456 twice and then changing the new PIN to 654321 would leave the repetition valid.
    this.valueChanges('NewPin').subscribe(() => this.getControl('RepeatedPin')?.Control.updateValueAndValidity());
  }

  override getControls(): FormControlViewModel[] {
    const newPin = createPinControl('NewPin', 'Новый PIN-код', { minLength });
    // An empty value passes here because the field is already required, so the user isn't also
    // told that the PINs differ.
    const isRepeated = ({ value }: AbstractControl): ValidationErrors | null =>
      !value || value === newPin.CurrentValue ? null : { repeatedPin: { message: 'PIN-коды не совпадают' } };
    return [
      createPinControl('OldPin', 'Текущий PIN-код', { autofocus: true }),
      newPin,
      createPinControl('RepeatedPin', 'Повторите новый PIN-код', { customValidators: isRepeated }),
    ];
  }

  override updateModel(model: CryptoChangePinModel): void {
    model.DeviceId = this._deviceId;
    model.OldPin = this.getFormValue('OldPin');
    model.NewPin = this.getFormValue('NewPin');
    model.Type = this._type;
  }
}
