/*
 * Turns the company's products into view models for the main page: accounts, other products and
 * those hidden by the client. Products are filtered by status first, then overdrafts are tied to
 * the accounts that remain, so the credits group can leave them out. Empty groups disappear along
 * with their captions.
 */
import { Money } from 'corvane/core/models/money';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { indexOverdrafts } from 'corvane/products/core/models/list-product.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { getAccountTotals } from '../account-totals';
import { CompanyProducts } from './company-products';
import { CreditLinePlateItemViewModel } from './credit-line-plate-item.view-model';
import { ProductGroupSet } from './product-group-set';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';

export interface PlatesFilter {
  /** True for closed products only, false for open ones only. */
  isArchiveProductsMode: boolean;
  /**
   * The status that marks a product as closed.
   */
  archiveProductStatus: string;
  hideAccountType: string[];
}

interface Group {
  Caption: string;
  models: ProductBaseModel[];
}

export interface Plates {
  accounts: ProductGroupSet;
  others: ProductGroupSet;
  hidden: ProductPlateItemViewModel[];
}

export function isHiddenByClient({ hiddenByClient }: ProductBaseModel): boolean {
  // The mark is a text, so it is compared with 'true'; a plain truth test would also accept
  // 'false'.
  return hiddenByClient === 'true';
}

/** Sorts the company's products into the blocks of the main page. Hidden accounts still count in the totals. */
export function buildPlates(products: CompanyProducts, filter: PlatesFilter): Plates {
  // Both sides are booleans: a closed product gives true and passes only in archive mode, any
  // other gives false and passes only outside it.
  const isWanted = ({ Status }: ProductBaseModel) => (Status === filter.archiveProductStatus) === filter.isArchiveProductsMode;
  const { accounts = [], deposits = [], credits = [], creditLines = [] } = products;
  const wanted = accounts.filter(isWanted);
  const ofAccounts = wanted.filter(({ Type }) => !filter.hideAccountType.includes(Type));
  // An overdraft is shown with its account, or among the credits if that account has no plate.
  const overdrafts = indexOverdrafts(credits.filter(isWanted));
  // Built from the accounts left after the type filter. If account A stays and B is filtered out
  // by type, only A's overdrafts enter the set, and B's remain among the credits. The set compares
  // by identity, so the credits must be the same objects.
  const bound = new Set(ofAccounts.flatMap(({ Number }) => overdrafts.get(Number) ?? []));
  // Credit lines have a view model of their own. For an account without overdrafts the lookup
  // gives undefined; other products get an empty list.
  const toPlate = (product: ProductBaseModel) => {
    if (product instanceof CreditLineModel) return new CreditLinePlateItemViewModel(product);
    return new ProductPlateItemViewModel(product, product instanceof AccountModel ? overdrafts.get(product.Number) : []);
  };
  const toSet = (groups: Group[], BalanceAmountSums: Money[] = []): ProductGroupSet => {
    const AssortedProducts = groups
      .map(({ Caption, models }) => ({ Caption, Products: models.filter((model) => !isHiddenByClient(model)).map(toPlate) }))
      .filter(({ Products }) => Products.length);
    // The flat list and the groups share the same view models, so a change to one shows in both.
    return { Products: AssortedProducts.flatMap(({ Products }) => Products), AssortedProducts, BalanceAmountSums };
  };

  const others: Group[] = [
    { Caption: 'Депозиты', models: deposits.filter(isWanted) },
    { Caption: 'Кредиты', models: credits.filter((credit) => isWanted(credit) && !bound.has(credit)) },
    { Caption: 'Кредитные Линии', models: creditLines.filter(isWanted) },
  ];
  const all: ProductBaseModel[] = [...ofAccounts, ...others.flatMap(({ models }) => models)];
  return {
    accounts: toSet([{ Caption: 'Расчетные счета', models: ofAccounts }], getAccountTotals(wanted)),
    others: toSet(others),
    hidden: all.filter(isHiddenByClient).map(toPlate),
  };
}
