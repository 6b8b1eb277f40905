/*
 * Describes the shortcuts of the main page as plain data. An entry joins a caption and an icon
 * with the address to which a tap leads, and the order of the list matters, as its beginning
 * serves as the default choice.
 */
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { FormTypes } from 'corvane/invoices/invoices.enum';
import { pageAddresses } from '../../page-addresses';

/** An action that the user can start from the main page with one tap. */
export interface FastAction {
  /**
   * Must be unique within `fastActions`, as it tells the entries apart independently of their
   * captions.
   */
  id: string;
  /**
   * The Russian text is also the key that the `translate` pipe looks up.
   */
  title: string;
  icon: Icons;
  /**
   * An address within the app, used by `routerLink`. Invoices and acts share a base address and
   * differ in the last segment, taken from `FormTypes`.
   */
  link: string;
}

/** The most common actions come first, as these are shown until the user chooses. */
export const fastActions: FastAction[] = [
  { id: 'company', title: 'Платёж юрлицу', icon: Icons.company, link: pageAddresses.paymentToCompany },
  { id: 'own', title: 'Между счетами', icon: Icons.between, link: pageAddresses.ownTransfer },
  { id: 'statement', title: 'Выписка', icon: Icons.documents, link: pageAddresses.statement },
  { id: 'invoice', title: 'Выставить счёт', icon: Icons.list, link: `${pageAddresses.invoices}/${FormTypes.invoice}` },
  { id: 'act', title: 'Выставить акт', icon: Icons.edit, link: `${pageAddresses.invoices}/${FormTypes.act}` },
  { id: 'person', title: 'Платёж физлицу', icon: Icons.person, link: pageAddresses.paymentToPerson },
  { id: 'budget', title: 'Платёж в бюджет', icon: Icons.budget, link: pageAddresses.budgetPayment },
  { id: 'sbp', title: 'СБП-перевод', icon: Icons.sbp, link: pageAddresses.fasterPayments },
  { id: 'exchange', title: 'Обмен валют', icon: Icons.exchange, link: pageAddresses.currencyExchange },
  { id: 'enquiry', title: 'Заказать справку', icon: Icons.letters, link: pageAddresses.enquiry },
  { id: 'letter', title: 'Письмо в банк', icon: Icons.mail, link: pageAddresses.letters },
];
