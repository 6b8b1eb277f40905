import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { TransferFormBaseViewModel } from 'corvane/payment-order/transfer-form-base.view-model';
import { PaymentOrderField } from './payment-order-fields';
import { PaymentOrderFormData } from './payment-order-form-data';

export type PaymentOrderForm = TransferFormBaseViewModel<DocumentPaymentOrderModel, PaymentOrderField>;

/**
 * A part of the payment order's form: its controls, the rules between them, and the order's fields that it reads and writes. The
 * form calls its parts one after the other. Each part knows the whole form and the parts in its constructor.
 */
export abstract class PaymentOrderFormPart<TForm = PaymentOrderForm> {
  constructor(protected readonly _form: TForm) {}

  getControls(_data: PaymentOrderFormData): FormControlViewModel[] {
    return [];
  }

  /** Called once all controls exist, to subscribe to their changes. */
  start(_data: PaymentOrderFormData): void {}

  /** With `noValidation` the fields show no errors until the user has touched them. */
  fromModel(_order: DocumentPaymentOrderModel, _noValidation: boolean): void {}

  updateModel(_order: DocumentPaymentOrderModel): void {}
}
