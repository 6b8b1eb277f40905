/*
 * Lets the user pick one of the connected devices and writes the serial of the chosen one into the
 * security model. The devices come in through initialize and become the items of a single required
 * list.
 */
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectCustomFormControlViewModel } from 'corvane/form-controls/view-models/select-custom-form-control.view-model';
import { SelectCustomItemModel } from 'corvane/form-controls/view-models/select-custom-item.model';
import { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import type { DeviceModel } from 'corvane/security/crypto/request/device.model';
import { SecurityViewModel } from './security.view-model';

/** The choice of the crypto token for a signature. */
export class CryptoSecurityFormViewModel extends SecurityViewModel<CryptoSecurityModel> {
  private _devices: SelectCustomItemModel[] = [];

  override initialize(devices: DeviceModel[] = []): void {
    // Stored before the base class initializes, since getControls builds the list from this field.
    this._devices = devices.map((device) => new SelectCustomItemModel(device, device.Name));
    super.initialize();
  }

  override getControls(): FormControlViewModel[] {
    // The first device is preselected; without devices the value is undefined.
    return [
      new SelectCustomFormControlViewModel('Device', this._devices[0]?.Value, this._devices, {
        required: true,
        floatLabelMode: true,
        label: 'Устройство криптографии',
      }),
    ];
  }

  override updateModel(model: CryptoSecurityModel): void {
    // The list's value is the whole device, of which the model gets the serial. Without a choice
    // it is undefined.
    model.DeviceId = (this.getFormValue('Device') as DeviceModel | null)?.Serial;
  }
}
