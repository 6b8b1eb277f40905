import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { groupBy } from 'corvane/core/utils/array.utils';
import { AccountModel } from './account.model';
import { CardModel } from './card.model';
import { CreditLineModel } from './credit-line.model';
import { CreditModel } from './credit.model';
import { DepositModel } from './deposit.model';
import { ProductBaseModel } from './product-base.model';
import { ProductTypes } from './product-types.enum';
import { ProductListDto } from './product.dto';

/** All products of a company. */
export class ListProductModel {
  Accounts: AccountModel[];
  Cards: CardModel[];
  Credits: CreditModel[];
  Deposits: DepositModel[];
  CreditLines: CreditLineModel[] = [];
  /** The accounts of other companies, for which the user only approves documents. */
  VisiredAccounts: AccountModel[] = [];
  /** The errors of the kinds that couldn't be read. Products of these kinds are missing in this list. */
  Failures = new Map<ProductTypes, ErrorModel>();

  constructor(dto?: ProductListDto | null) {
    this.Accounts = AccountModel.prepareData(dto?.accounts);
    this.Cards = CardModel.prepareData(dto?.cards);
    this.Credits = CreditModel.prepareData(dto?.credits);
    this.Deposits = DepositModel.prepareData(dto?.deposits);
  }

  get FailedKinds(): ProductTypes[] {
    return [...this.Failures.keys()];
  }

  get AllProducts(): ProductBaseModel[] {
    return [...this.Accounts, ...this.Cards, ...this.Credits, ...this.Deposits, ...this.CreditLines];
  }

  /** Call it when a product isn't found: throws the bank's error if the list of its kind couldn't be read. */
  refuseUnknown(...kinds: ProductTypes[]): void {
    const failure = kinds.map((kind) => this.Failures.get(kind)).find(Boolean);
    if (failure) throw failure;
  }

  setCreditLines(list?: CreditLineModel[] | null): void {
    this.CreditLines = list ?? [];
  }

  /** Links each account with its cards and overdrafts. Clears the former ones first, as the accounts may come from an earlier list. */
  addBinding(): void {
    const cards = indexBy(this.Cards, ({ AccountId }) => AccountId);
    const overdrafts = indexOverdrafts(this.Credits);
    for (const account of this.Accounts) {
      account.Cards = [];
      account.bindCards(cards.get(account.Id));
      account.cardsFailure = this.Failures.get(ProductTypes.Card);
      account.Overdrafts = overdrafts.get(account.Number) ?? [];
    }
  }
}

/** The overdrafts by the number of their account. */
export function indexOverdrafts(credits: CreditModel[]): Map<string | undefined, CreditModel[]> {
  return indexBy(
    credits.filter(({ IsOverdraftCorporate }) => IsOverdraftCorporate),
    ({ RepaymentAccountNumber }) => RepaymentAccountNumber,
  );
}

function indexBy<T, K>(list: T[], keyOf: (item: T) => K): Map<K, T[]> {
  return new Map(groupBy(list, keyOf).map(({ Key, Values }) => [Key, Values]));
}
