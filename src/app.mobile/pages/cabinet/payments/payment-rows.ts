import { Icons } from 'corvane/mobile/custom-icon/icons';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import type { PageLink } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { pageAddresses } from '../page-addresses';
import type { Start } from './possible-starts.service';

export interface PaymentRow extends PageLink, Start {
  isCurrency?: boolean;
  /** Opens the form of a payment, so the main page offers it, too. */
  isPayment?: boolean;
  /** Opens a file picker instead of a page. */
  isImport?: boolean;
}

const { Enquiry, Payments, Statement } = VisibilityDBOMenuItems;
const ofPayments = { menuItem: Payments, needsAccount: true };
const payment = { ...ofPayments, isPayment: true };

/** The payments and orders that can be started, in the order of the page. */
export const paymentRows: PaymentRow[] = [
  { caption: 'Физлицу', icon: Icons.client, link: pageAddresses.paymentToPerson, ...payment },
  { caption: 'Юрлицу', icon: Icons.rub, link: pageAddresses.paymentToCompany, ...payment },
  { caption: 'В бюджет', icon: Icons.budget, link: pageAddresses.budgetPayment, ...payment },
  { caption: 'По номеру карты', icon: Icons.card_b2c_transfer, link: pageAddresses.cardTransfer, ...payment },
  { caption: 'Платёж по QR-коду', icon: Icons.qr, link: pageAddresses.qrPayment, ...payment },
  { caption: 'СБП-перевод', icon: Icons.sbp, link: pageAddresses.fasterPayments, needsSbp: true, ...ofPayments },
  { caption: 'Между своими счетами', icon: Icons.between, link: pageAddresses.ownTransfer, ...payment },
  { caption: 'Платёжное требование', icon: Icons.orders, link: pageAddresses.paymentRequest, ...ofPayments },
  { caption: 'Шаблоны', icon: Icons.template, link: pageAddresses.templates, ...ofPayments },
  { caption: 'Регулярный платеж', icon: Icons.regular, link: pageAddresses.regularPayments, ...ofPayments },
  { caption: 'Импорт из 1С', icon: Icons.onec, link: 'import', isImport: true, ...ofPayments },
  { caption: 'Счета и акты', icon: Icons.list, link: pageAddresses.invoices },
  {
    caption: 'Получить выписку',
    icon: Icons.documents,
    link: pageAddresses.statement,
    menuItem: Statement,
    needsAccount: true,
    worksWhenBlocked: true,
  },
  { caption: 'Заказать справку', icon: Icons.letters, link: pageAddresses.enquiry, menuItem: Enquiry },
  { caption: 'Валютный перевод', icon: Icons.usd, link: pageAddresses.currencyPayment, isCurrency: true, ...payment },
  {
    caption: 'Импорт валютного перевода из 1С',
    icon: Icons.onec,
    link: 'import-currency',
    isCurrency: true,
    isImport: true,
    ...ofPayments,
  },
];
