import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { getAccountTotals } from '../account-totals';
import { CompanyProducts } from './company-products';
import { CreditLinePlateItemViewModel } from './credit-line-plate-item.view-model';
import { ProductGroupSet } from './product-group-set';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';

export interface PlatesFilter {
  /** Only closed products instead of only open ones. */
  isArchiveProductsMode: boolean;
  archiveProductStatus: string;
  hideAccountType: string[];
}

export interface Plates {
  accounts: ProductGroupSet;
  others: ProductGroupSet;
  hidden: ProductPlateItemViewModel[];
}

export function isHiddenByClient({ hiddenByClient }: ProductBaseModel): boolean {
  return hiddenByClient === 'true';
}

/** Sorts the company's products into the blocks of the main page. Hidden accounts are the company's money too: they count in the totals. */
export function buildPlates(products: CompanyProducts, filter: PlatesFilter): Plates {
  const isWanted = ({ Status }: ProductBaseModel) => (Status === filter.archiveProductStatus) === filter.isArchiveProductsMode;
  const { accounts = [], deposits = [], credits = [], creditLines = [] } = products;
  bindOverdrafts(accounts, credits);
  const bound = new Set(accounts.flatMap(({ Overdrafts }) => Overdrafts));

  const wanted = accounts.filter(isWanted);
  const ofAccounts = wanted.filter(({ Type }) => !filter.hideAccountType.includes(Type));
  const others = [
    { Caption: 'Депозиты', models: deposits.filter(isWanted) },
    { Caption: 'Кредиты', models: credits.filter((credit) => isWanted(credit) && !bound.has(credit)) },
    { Caption: 'Кредитные Линии', models: creditLines.filter(isWanted) },
  ];
  const all: ProductBaseModel[] = [...ofAccounts, ...others.flatMap(({ models }) => models as ProductBaseModel[])];
  return {
    accounts: toSet([{ Caption: 'Расчетные счета', models: ofAccounts }], getAccountTotals(wanted)),
    others: toSet(others),
    hidden: all.filter(isHiddenByClient).map(toPlate),
  };
}

function toSet(
  groups: { Caption: string; models: ProductBaseModel[] }[],
  BalanceAmountSums: ProductGroupSet['BalanceAmountSums'] = [],
): ProductGroupSet {
  const AssortedProducts = groups
    .map(({ Caption, models }) => ({ Caption, Products: models.filter((model) => !isHiddenByClient(model)).map(toPlate) }))
    .filter(({ Products }) => Products.length);
  return { Products: AssortedProducts.flatMap(({ Products }) => Products), AssortedProducts, BalanceAmountSums };
}

function toPlate(product: ProductBaseModel): ProductPlateItemViewModel {
  return product instanceof CreditLineModel ? new CreditLinePlateItemViewModel(product) : new ProductPlateItemViewModel(product);
}

/** As the joined list does, which comes only when its slowest kind does. */
function bindOverdrafts(accounts: AccountModel[], credits: CreditModel[]): void {
  const overdrafts = credits.filter(({ IsOverdraftCorporate }) => IsOverdraftCorporate);
  for (const account of accounts)
    account.Overdrafts = overdrafts.filter(({ RepaymentAccountNumber }) => RepaymentAccountNumber === account.Number);
}
