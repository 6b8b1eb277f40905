import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { PaymentOrderField } from './payment-order-fields';
import { PaymentOrderFormData } from './payment-order-form-data';

export type PaymentOrderForm = TransferFormBaseViewModel<DocumentPaymentOrderModel, PaymentOrderField>;

/**
 * One concern of the payment order's form: its controls, how they follow one another, and what they read and write in the
 * order. The form asks each of its parts in turn; a part knows the form as a whole and the parts that it is given.
 */
export abstract class PaymentOrderFormPart<TForm = PaymentOrderForm> {
  constructor(protected readonly _form: TForm) {}

  getControls(_data: PaymentOrderFormData): FormControlViewModel[] {
    return [];
  }

  /** The form has all its controls: from now on this part listens to them. */
  start(_data: PaymentOrderFormData): void {}

  /** With `noValidation` the fields show no errors before the user comes to them. */
  fromModel(_order: DocumentPaymentOrderModel, _noValidation: boolean): void {}

  updateModel(_order: DocumentPaymentOrderModel): void {}
}
