import { Icons } from 'corvane/mobile/custom-icon/icons';
import { pageAddresses } from '../../page-addresses';

export interface PaymentKind {
  title: string;
  /** Gives the row its icon. */
  cssClass: Icons;
  /** The form of such a payment. */
  routeParams: string;
}

/** What can be paid from the main page. */
export const paymentKinds: PaymentKind[] = [
  { title: 'Юрлицу', cssClass: Icons.rub, routeParams: pageAddresses.paymentToCompany },
  { title: 'Физлицу', cssClass: Icons.client, routeParams: pageAddresses.paymentToPerson },
  { title: 'В бюджет', cssClass: Icons.budget, routeParams: pageAddresses.budgetPayment },
  { title: 'Между своими счетами', cssClass: Icons.between, routeParams: pageAddresses.ownTransfer },
  { title: 'Валютный перевод', cssClass: Icons.usd, routeParams: pageAddresses.currencyPayment },
];
