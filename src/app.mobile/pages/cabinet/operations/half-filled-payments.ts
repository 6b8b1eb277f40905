import { Injectable } from '@angular/core';

import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';

export interface HalfFilledPayment {
  order: DocumentPaymentOrderModel;
  /** By which the bank knows it again, should the answer to the first save have been lost. A draft that was only priced goes with its form. */
  clientUuid?: string;
}

/** Payments that wait, as far as they are filled in, while the user looks at another tab. Their frame holds them: its forms end with each look. */
@Injectable()
export class HalfFilledPayments {
  private readonly _payments = new Map<string, HalfFilledPayment>();
  private _isGivenUp = false;

  keep(address: string, form: TransferPaymentOrderViewModel): void {
    if (this._isGivenUp) return;
    this._payments.set(address, { order: form.toModel(), clientUuid: form.PricedId ? undefined : form.ClientUuid });
  }

  take(address: string): HalfFilledPayment | undefined {
    this._isGivenUp = false;
    const payment = this._payments.get(address);
    this._payments.delete(address);
    return payment;
  }

  /** The user has agreed to lose what they have typed. */
  giveUp(): void {
    this._isGivenUp = true;
    this._payments.clear();
  }
}
