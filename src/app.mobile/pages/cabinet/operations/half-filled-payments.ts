import { Injectable } from '@angular/core';

import { keepForCompany } from 'corvane/core/storage/company-holder';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import { RegularPaymentsCreateViewModel } from 'corvane/regular-payment/regular-payments-create.view-model';

export interface HalfFilledPayment {
  order: DocumentPaymentOrderModel;
  /** By which the bank knows it again, should the answer to the first save have been lost. A draft that was only priced goes with its form. */
  clientUuid?: string;
}

/** A form in a frame whose bar leads back. */
export interface PaymentOnTab {
  /** The user has agreed to lose what they have typed. */
  giveUpPayment(): void;
}

/** Payments of one company that wait, as far as they are filled in, while the user looks elsewhere: their forms end with each look. */
export class HalfFilledPayments {
  /** The claim for a payment that repeats itself, which has a tab among them. */
  regular?: RegularPaymentsCreateViewModel;

  /** Several may have been begun at one address, as by QR codes: the newest comes back first. */
  private readonly _payments = new Map<string, HalfFilledPayment[]>();

  get isEmpty(): boolean {
    return !this.regular && [...this._payments.values()].every(({ length }) => !length);
  }

  keep(address: string, form: TransferPaymentOrderViewModel): void {
    const payment = { order: form.toModel(), clientUuid: form.PricedId ? undefined : form.ClientUuid };
    this._payments.set(address, [...(this._payments.get(address) ?? []), payment]);
  }

  take(address: string): HalfFilledPayment | undefined {
    return this._payments.get(address)?.pop();
  }
}

/** Holds them longer than the frames of their forms, which end when something else is begun. */
@Injectable({ providedIn: 'root' })
export class HalfFilledPaymentsHolder {
  private readonly _payments = keepForCompany(() => new HalfFilledPayments());

  /** For a form to take as it opens: what it keeps at its end is still that company's. */
  get payments(): HalfFilledPayments {
    return this._payments.value;
  }
}
