import { Icons } from 'corvane/mobile/custom-icon/icons';
import { paymentRows } from '../../payments/payment-rows';

export interface PaymentKind {
  title: string;
  /** The icon of the row. */
  cssClass: Icons;
  /** The address of the payment's form. */
  routeParams: string;
}

/** The kinds of payments on the main page: the same as on the page of payments, in the same order. */
export const paymentKinds: PaymentKind[] = paymentRows
  .filter(({ isPayment }) => isPayment)
  .map(({ caption, icon, link }) => ({ title: caption, cssClass: icon, routeParams: link }));
