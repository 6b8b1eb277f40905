import { Icons } from 'corvane/mobile/custom-icon/icons';
import { paymentRows } from '../../payments/payment-rows';

export interface PaymentKind {
  title: string;
  /** Gives the row its icon. */
  cssClass: Icons;
  /** The form of such a payment. */
  routeParams: string;
}

/** What can be paid from the main page: the same as on the page of payments, in the same order. */
export const paymentKinds: PaymentKind[] = paymentRows
  .filter(({ isPayment }) => isPayment)
  .map(({ caption, icon, link }) => ({ title: caption, cssClass: icon, routeParams: link }));
