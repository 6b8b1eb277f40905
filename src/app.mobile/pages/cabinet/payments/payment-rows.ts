/*
 * Describes as plain data the payments and orders that a user can start, grouped into titled
 * blocks. The blocks give the page its layout, while the flat list serves checks and searches that
 * don't depend on the groups. Both hold the same row objects, and the payments page relies on
 * that: it picks rows from the flat list and then looks for these very objects in the blocks.
 */
import { Icons } from 'corvane/mobile/custom-icon/icons';
import type { LinkBlock, PageLink } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { pageAddresses } from '../page-addresses';

export interface PaymentRow extends PageLink {
  /**
   * Marks rows in foreign currency. For an import row it also selects the form whose availability
   * decides about the row, and the file picker that opens. If absent, it counts as false.
   */
  isCurrency?: boolean;
  /** Opens the form of a payment, so the main page offers it, too. */
  isPayment?: boolean;
  /** Opens a file picker instead of a page. */
  isImport?: boolean;
}

/** The payments and orders that can be started, in the order of the page. */
export const paymentBlocks: LinkBlock<PaymentRow>[] = [
  {
    title: 'По реквизитам',
    rows: [
      { caption: 'Физлицу', icon: Icons.person, link: pageAddresses.paymentToPerson, isPayment: true },
      { caption: 'Юрлицу', icon: Icons.company, link: pageAddresses.paymentToCompany, isPayment: true },
      { caption: 'В бюджет', icon: Icons.budget, link: pageAddresses.budgetPayment, isPayment: true },
    ],
  },
  {
    title: 'Быстрые переводы',
    rows: [
      { caption: 'По номеру карты', icon: Icons.card_b2c_transfer, link: pageAddresses.cardTransfer, isPayment: true },
      { caption: 'Платёж по QR-коду', icon: Icons.qr, link: pageAddresses.qrPayment, isPayment: true },
      { caption: 'СБП-перевод', icon: Icons.sbp, link: pageAddresses.fasterPayments },
      { caption: 'Между своими счетами', icon: Icons.between, link: pageAddresses.ownTransfer, isPayment: true },
    ],
  },
  {
    title: 'Готовые платежи',
    rows: [
      { caption: 'Шаблоны', icon: Icons.template, link: pageAddresses.templates },
      { caption: 'Регулярный платеж', icon: Icons.regular, link: pageAddresses.regularPayments },
      { caption: 'Импорт из 1С', icon: Icons.onec, link: 'import', isImport: true },
    ],
  },
  {
    title: 'Документы',
    rows: [
      { caption: 'Платёжное требование', icon: Icons.orders, link: pageAddresses.paymentRequest },
      { caption: 'Счета и акты', icon: Icons.list, link: pageAddresses.invoices },
      { caption: 'Получить выписку', icon: Icons.documents, link: pageAddresses.statement },
      { caption: 'Заказать справку', icon: Icons.letters, link: pageAddresses.enquiry },
    ],
  },
  {
    title: 'Валютные переводы',
    rows: [
      { caption: 'Валютный перевод', icon: Icons.usd, link: pageAddresses.currencyPayment, isCurrency: true, isPayment: true },
      { caption: 'Импорт валютного перевода из 1С', icon: Icons.onec, link: 'import-currency', isCurrency: true, isImport: true },
    ],
  },
];

/**
 * flatMap keeps the order and the identity of the rows. A copy made here would be found in no
 * block, since the page compares with includes.
 */
export const paymentRows = paymentBlocks.flatMap(({ rows }) => rows);
