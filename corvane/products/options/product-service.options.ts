import { flagOr, listOr } from 'corvane/core/options/option-kinds';

export interface IProductServiceOptions {
  catchErrors?: boolean;
  loadProductsSeparatly?: boolean;
  sync?: boolean;
  withBlocked?: boolean;
  onCreditLines?: boolean;
  syncAccounts?: boolean;
  syncCards?: boolean;
  syncCredits?: boolean;
  syncDeposits?: boolean;
  accountsWithBlocked?: boolean;
  cardsWithBlocked?: boolean;
  depositsWithBlocked?: boolean;
  offGetAccounts?: boolean;
  offGetCards?: boolean;
  offGetCredits?: boolean;
  offGetDeposits?: boolean;
  hideCardsInAccountByStatus?: string[];
}

/** Settings for reading the product lists. */
export class ProductServiceOptions {
  /** Returns an empty list instead of an error. */
  CatchErrors = false;
  /** Sends a request for each kind of products instead of one for all. */
  LoadProductsSeparatly = false;
  Sync = false;
  WithBlocked = false;
  OnCreditLines = false;

  /** The server reloads this kind of products from the bank's core system. */
  SyncAccounts = false;
  SyncCards = false;
  SyncCredits = false;
  SyncDeposits = false;

  AccountsWithBlocked = false;
  CardsWithBlocked = false;
  DepositsWithBlocked = false;

  /** The bank doesn't offer this kind of products. */
  OffGetAccounts = false;
  OffGetCards = false;
  OffGetCredits = false;
  OffGetDeposits = false;

  /** Cards with these statuses aren't shown under their account. */
  HideCardsInAccountByStatus: string[] = [];

  setOptions(options?: IProductServiceOptions | null): void {
    if (!options) return;
    this.CatchErrors = flagOr(this.CatchErrors, options.catchErrors);
    this.LoadProductsSeparatly = flagOr(this.LoadProductsSeparatly, options.loadProductsSeparatly);
    this.Sync = flagOr(this.Sync, options.sync);
    this.WithBlocked = flagOr(this.WithBlocked, options.withBlocked);
    this.OnCreditLines = flagOr(this.OnCreditLines, options.onCreditLines);
    this.SyncAccounts = flagOr(this.SyncAccounts, options.syncAccounts);
    this.SyncCards = flagOr(this.SyncCards, options.syncCards);
    this.SyncCredits = flagOr(this.SyncCredits, options.syncCredits);
    this.SyncDeposits = flagOr(this.SyncDeposits, options.syncDeposits);
    this.AccountsWithBlocked = flagOr(this.AccountsWithBlocked, options.accountsWithBlocked);
    this.CardsWithBlocked = flagOr(this.CardsWithBlocked, options.cardsWithBlocked);
    this.DepositsWithBlocked = flagOr(this.DepositsWithBlocked, options.depositsWithBlocked);
    this.OffGetAccounts = flagOr(this.OffGetAccounts, options.offGetAccounts);
    this.OffGetCards = flagOr(this.OffGetCards, options.offGetCards);
    this.OffGetCredits = flagOr(this.OffGetCredits, options.offGetCredits);
    this.OffGetDeposits = flagOr(this.OffGetDeposits, options.offGetDeposits);
    this.HideCardsInAccountByStatus = listOr(this.HideCardsInAccountByStatus, options.hideCardsInAccountByStatus);
  }
}
