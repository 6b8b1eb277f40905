/*
 * Copies an account into the texts and flags of its page and sorts its cards into lists. The
 * constructor fills AllCards but leaves Cards and HiddenCards empty. UpdateVisibilityOptions has
 * to run before these two hold anything, and again when the choice to show hidden cards changes.
 * Without an account the fields declared here keep their defaults.
 */
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';
import { AccountCardIndexModel } from 'corvane/products/core/models/account-card-index.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductDetailsViewModel } from 'corvane/products/core/models/product-details.view-model';
import { ProductListVisibilityOptions } from 'corvane/products/core/models/product-list-visibility.options';
import { AccountNsoOperationCorporateModel, NsoContractModel } from '../models/nso.models';
import { NsoDetailsViewModel } from './nso-details.view-model';

/** An account as its page shows it. */
export class AccountDetailsViewModel extends ProductDetailsViewModel<AccountModel> {
  AllCards: CardListItemViewModel[] = [];
  Cards: CardListItemViewModel[] = [];
  HiddenCards: CardListItemViewModel[] = [];
  ShowHidedCards = false;
  BeginDate = '';
  /** "∞" for an account without an end date. */
  EndDate = '';
  ChargesAmountForMonth = '';
  FormattedNumber = '';
  /** The account holds precious metal. */
  IsMetall = false;
  Type = '';
  StatusLocale = '';
  IsCorp = false;
  IsCardsReplenishmentEnabled = false;
  HasNsoRights = false;
  /** The minimum balance of the account. */
  NsoDetailsModel?: NsoDetailsViewModel;
  CardIndex?: AccountCardIndexModel | null;

  constructor(
    account?: AccountModel | null,
    hasNsoRights = false,
    nsoContracts: NsoContractModel[] = [],
    nsoOperations?: AccountNsoOperationCorporateModel[],
  ) {
    // The initial values of the fields above are set when super returns, so the assignments have
    // to follow it.
    super(account);
    if (!account) return;
    this.AllCards = AccountDetailsViewModel.formatAccCards(account);
    this.BeginDate = formatDateTostring(account.BeginDate);
    this.EndDate = formatDateTostring(account.EndDate) || '∞';
    this.ChargesAmountForMonth = String(account.ChargesAmountForMonth ?? '');
    // "40702.810.5" becomes "40702 810 5".
    this.FormattedNumber = account.FormattedNumber.replaceAll('.', ' ');
    this.IsMetall = account.Currency.startsWith('A');
    this.Type = account.Type;
    this.StatusLocale = account.StatusLocale;
    this.IsCorp = account.IsCorp;
    this.IsCardsReplenishmentEnabled = account.IsCardsReplenishmentEnabled;
    this.HasNsoRights = hasNsoRights;
    // Rights without a contract leave NsoDetailsModel undefined although HasNsoRights is true.
    if (hasNsoRights && nsoContracts.length) this.NsoDetailsModel = new NsoDetailsViewModel(nsoContracts, account, nsoOperations);
  }

  static prepareData(accounts: AccountModel[]): AccountDetailsViewModel[] {
    // The lambda passes on the account alone. Otherwise the index from map would land in
    // hasNsoRights.
    return accounts.map((account) => new AccountDetailsViewModel(account));
  }

  static formatAccCards(account?: AccountModel | null): CardListItemViewModel[] {
    return (account?.Cards ?? []).map((card) => new CardListItemViewModel(card));
  }

  UpdateVisibilityOptions({ ShowHidden }: ProductListVisibilityOptions): void {
    this.ShowHidedCards = ShowHidden.Cards;
    // With hidden cards shown, Cards is the same array as AllCards, so a change of one in place
    // changes both. Of three cards with one hidden, Cards holds three or two, and HiddenCards
    // holds one in either case.
    this.Cards = ShowHidden.Cards ? this.AllCards : this.AllCards.filter(({ Hidden }) => !Hidden);
    this.HiddenCards = this.AllCards.filter(({ Hidden }) => Hidden);
  }
}
