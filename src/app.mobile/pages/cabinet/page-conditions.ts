import { CreditModuleOptions } from 'corvane/products/credits/credit-module.options';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { pageAddresses } from './page-addresses';

/** What a company needs before a page is offered to it. */
export interface PageConditions {
  /** The items of the bank's menu that can hide the page. */
  menuItems: VisibilityDBOMenuItems[];
  /** The page moves money of an account, so the account must be open and the company not blocked. */
  needsAccount?: boolean;
  /** The page shows what has happened on an account, also on a closed one or that of a blocked company. */
  needsPast?: boolean;
  needsSbp?: boolean;
  /** For a page that only says that the bank has switched its service off. */
  isOffered?(): boolean;
}

const {
  Actions,
  CashOperations,
  CashOrder,
  CurrencyControl,
  CurrencyExchange,
  ElectronicCheckbook,
  Enquiry,
  NewCard,
  NewDeposit,
  Payments,
  RkoPackages,
  SalaryProject,
  Statement,
} = VisibilityDBOMenuItems;
const payment: PageConditions = { menuItems: [Payments], needsAccount: true };
const checkbook: PageConditions = { menuItems: [ElectronicCheckbook] };
const cashOrder: PageConditions = { menuItems: [CashOrder] };

/** By the page's address; what hides a section also hides the pages below it. Pages that aren't here are offered to every company. */
export const pageConditions: Partial<Record<string, PageConditions>> = {
  [pageAddresses.newPayment]: payment,
  [pageAddresses.paymentToPerson]: payment,
  [pageAddresses.paymentToCompany]: payment,
  [pageAddresses.budgetPayment]: payment,
  [pageAddresses.customsPayment]: payment,
  [pageAddresses.cardTransfer]: payment,
  [pageAddresses.businessCardTransfer]: payment,
  [pageAddresses.qrPayment]: payment,
  [pageAddresses.ownTransfer]: payment,
  [pageAddresses.paymentRequest]: payment,
  [pageAddresses.currencyPayment]: payment,
  [pageAddresses.fasterPayments]: { ...payment, needsSbp: true },
  [pageAddresses.templates]: payment,
  [pageAddresses.regularPayments]: payment,
  [pageAddresses.statement]: { menuItems: [Statement], needsPast: true },
  [pageAddresses.enquiry]: { menuItems: [Enquiry] },
  [pageAddresses.newCard]: { menuItems: [NewCard] },
  [pageAddresses.newDeposit]: { menuItems: [NewDeposit] },
  [pageAddresses.newCredit]: { menuItems: [], isOffered: () => CreditModuleOptions.Instance.Enabled !== false },
  [pageAddresses.tariffs]: { menuItems: [RkoPackages] },
  [pageAddresses.salaryProject]: { menuItems: [SalaryProject] },
  [pageAddresses.cash]: { menuItems: [CashOperations] },
  [pageAddresses.newCheckbook]: { menuItems: [CashOperations, ElectronicCheckbook] },
  [pageAddresses.cashByCheckbook]: checkbook,
  [pageAddresses.cashByPaper]: cashOrder,
  [pageAddresses.cashChange]: cashOrder,
  [pageAddresses.currencyControl]: { menuItems: [CurrencyControl] },
  [pageAddresses.currencyExchange]: { menuItems: [CurrencyExchange], needsAccount: true },
  [pageAddresses.invitePartner]: { menuItems: [Actions] },
};
