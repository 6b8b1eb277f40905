import { Icons } from 'corvane/mobile/custom-icon/icons';
import type { PageLink } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { pageAddresses } from '../page-addresses';

export interface PaymentRow extends PageLink {
  isCurrency?: boolean;
  /** Opens the form of a payment, so the main page offers it, too. */
  isPayment?: boolean;
  /** Opens a file picker instead of a page. */
  isImport?: boolean;
}

/** The payments and orders that can be started, in the order of the page. */
export const paymentRows: PaymentRow[] = [
  { caption: 'Физлицу', icon: Icons.client, link: pageAddresses.paymentToPerson, isPayment: true },
  { caption: 'Юрлицу', icon: Icons.rub, link: pageAddresses.paymentToCompany, isPayment: true },
  { caption: 'В бюджет', icon: Icons.budget, link: pageAddresses.budgetPayment, isPayment: true },
  { caption: 'По номеру карты', icon: Icons.card_b2c_transfer, link: pageAddresses.cardTransfer, isPayment: true },
  { caption: 'Платёж по QR-коду', icon: Icons.qr, link: pageAddresses.qrPayment, isPayment: true },
  { caption: 'СБП-перевод', icon: Icons.sbp, link: pageAddresses.fasterPayments },
  { caption: 'Между своими счетами', icon: Icons.between, link: pageAddresses.ownTransfer, isPayment: true },
  { caption: 'Платёжное требование', icon: Icons.orders, link: pageAddresses.paymentRequest },
  { caption: 'Шаблоны', icon: Icons.template, link: pageAddresses.templates },
  { caption: 'Регулярный платеж', icon: Icons.regular, link: pageAddresses.regularPayments },
  { caption: 'Импорт из 1С', icon: Icons.onec, link: 'import', isImport: true },
  { caption: 'Счета и акты', icon: Icons.list, link: pageAddresses.invoices },
  { caption: 'Получить выписку', icon: Icons.documents, link: pageAddresses.statement },
  { caption: 'Заказать справку', icon: Icons.letters, link: pageAddresses.enquiry },
  { caption: 'Валютный перевод', icon: Icons.usd, link: pageAddresses.currencyPayment, isCurrency: true, isPayment: true },
  { caption: 'Импорт валютного перевода из 1С', icon: Icons.onec, link: 'import-currency', isCurrency: true, isImport: true },
];
