import { takeUntil } from 'rxjs';

import { FileUploaderControlViewModel } from 'corvane/form-controls/view-models/file-uploader-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { CurrencyControl } from './currency-control';
import { DeveloperContract } from './developer-contract';
import { PaymentOrderFormData } from './payment-order-form-data';
import { PaymentOrderForm, PaymentOrderFormPart } from './payment-order-form-part';

/** The files for payments that the bank has to check. Other payments have none. */
export class OrderFiles extends PaymentOrderFormPart {
  constructor(
    form: PaymentOrderForm,
    private readonly _currency: CurrencyControl,
    private readonly _developer: DeveloperContract,
  ) {
    super(form);
  }

  get isOffered(): boolean {
    return this._currency.isOn || this._developer.controlForDeveloper;
  }

  get control(): FileUploaderControlViewModel {
    return this._form.ControlsMap.Files as FileUploaderControlViewModel;
  }

  override getControls({ settings }: PaymentOrderFormData): FormControlViewModel[] {
    return [new FileUploaderControlViewModel('Files', { isMultiple: true, ...settings?.attachmentLimits })];
  }

  override start(): void {
    this.control.ValueChanges.pipe(takeUntil(this._form.takeUntil$)).subscribe((files) => {
      this._form.Files = files;
      this._form.IsDeveloperPayment = this._developer.controlForDeveloper;
    });
  }

  /** Removes the files after a change to an account without this check, as the form no longer shows them. */
  override updateModel(): void {
    this._form.Files = this.isOffered ? this.control.getValue() : undefined;
  }
}
