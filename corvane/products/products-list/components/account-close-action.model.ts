import { AccountModel } from 'corvane/products/core/models/account.model';

/** A claim to close an account. */
export interface AccountClosureDocument {
  AccId: string;
  Status: { Status: string };
}

/** The data that are checked before an account can be closed. */
export class AccountCloseActionModel {
  isCurrencyChecked = false;
  isCardChecked = false;
  isCardDocuments = false;
  isCurrencyDocuments = false;
  cardAccounts: AccountModel[] = [];
  currencyAccounts: AccountModel[] = [];
  closureDocuments: AccountClosureDocument[] = [];
  currencyDocuments: AccountClosureDocument[] = [];
  cardDocuments: AccountClosureDocument[] = [];
  transitAccounts: AccountModel[] = [];
  currencyAccountsWithoutTransit: AccountModel[] = [];
}
