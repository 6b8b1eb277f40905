import { Icons } from 'corvane/mobile/custom-icon/icons';
import { FormTypes } from 'corvane/invoices/invoices.enum';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { pageAddresses } from '../../page-addresses';
import type { Start } from '../../payments/possible-starts.service';

/** An action that the user can start from the main page with one tap. */
export interface FastAction extends Start {
  id: string;
  title: string;
  icon: Icons;
  link: string;
}

const { Enquiry, Payments, Statement, CurrencyExchange } = VisibilityDBOMenuItems;
const payment = { menuItem: Payments, needsAccount: true };

/** The most common actions come first, as these are shown until the user chooses. */
export const fastActions: FastAction[] = [
  { id: 'company', title: 'Платёж юрлицу', icon: Icons.rub, link: pageAddresses.paymentToCompany, ...payment },
  { id: 'own', title: 'Между счетами', icon: Icons.between, link: pageAddresses.ownTransfer, ...payment },
  {
    id: 'statement',
    title: 'Выписка',
    icon: Icons.documents,
    link: pageAddresses.statement,
    menuItem: Statement,
    needsAccount: true,
    worksWhenBlocked: true,
  },
  { id: 'invoice', title: 'Выставить счёт', icon: Icons.list, link: `${pageAddresses.invoices}/${FormTypes.invoice}` },
  { id: 'act', title: 'Выставить акт', icon: Icons.edit, link: `${pageAddresses.invoices}/${FormTypes.act}` },
  { id: 'person', title: 'Платёж физлицу', icon: Icons.client, link: pageAddresses.paymentToPerson, ...payment },
  { id: 'budget', title: 'Платёж в бюджет', icon: Icons.budget, link: pageAddresses.budgetPayment, ...payment },
  { id: 'sbp', title: 'СБП-перевод', icon: Icons.sbp, link: pageAddresses.fasterPayments, ...payment },
  {
    id: 'exchange',
    title: 'Обмен валют',
    icon: Icons.exchange,
    link: pageAddresses.currencyExchange,
    menuItem: CurrencyExchange,
    needsAccount: true,
  },
  { id: 'enquiry', title: 'Заказать справку', icon: Icons.letters, link: pageAddresses.enquiry, menuItem: Enquiry },
  { id: 'letter', title: 'Письмо в банк', icon: Icons.mail, link: pageAddresses.letters },
];
