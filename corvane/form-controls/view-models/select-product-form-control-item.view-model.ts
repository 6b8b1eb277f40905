import { getMaskedNumber } from 'corvane/core/utils/account-number.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { FormValue } from './form-value';
import { SelectItemModel } from './select-item.model';

/** What the pickers need to know of an account, a card or a credit. */
export interface PickableProduct {
  Id?: FormValue;
  Type?: FormValue;
  Number?: string;
  FormattedNumber?: string;
  SmallNumber?: string;
  Alias?: string;
  Title?: string;
  Description?: string;
  Currency?: string;
  Balance?: FormValue;
  PlanBalance?: FormValue;
  Limit?: FormValue;
  /** What can really be spent, if that may be less than the balance. */
  Available?: number;
  AmountStays?: number;
  OpenDate?: Date;
  Payee?: string;
  getSmallNumber?(): string;
}

/** A product as an item of a picker. */
export class SelectProductFormControlItemViewModel extends SelectItemModel {
  Id: FormValue;
  Type: FormValue;
  Number?: string;
  FormattedNumber?: string;
  SmallNumber: string;
  /** The client's own name of the product. */
  Alias?: string;
  /** The product's own title, shown where there is no alias. */
  Info?: string;
  Title?: string;
  Currency?: string;
  Balance: FormValue;
  PlanBalance: FormValue;
  /** The account's minimum balance. */
  Limit: FormValue;
  /** What can be spent: the balance without the minimum balance. */
  BalanceWithoutLimit: number;
  /** What can be spent from an account, without arrested money. */
  Available?: number;
  Arrested?: number;
  OpenDate?: Date;
  ProductModel: FormValue;
  ProductviewModel: { Payee?: string };

  constructor(product: PickableProduct = {}) {
    super(product.Id, product.Alias || product.Title || product.Number || '', product.Description);
    this.Id = product.Id;
    this.Type = product.Type;
    this.Number = product.Number;
    this.FormattedNumber = product.FormattedNumber;
    this.SmallNumber = product.SmallNumber ?? product.getSmallNumber?.() ?? getMaskedNumber(product.Number);
    this.Alias = product.Alias;
    this.Info = product.Title;
    this.Title = this.Name;
    this.Currency = product.Currency;
    this.Balance = product.Balance;
    this.PlanBalance = product.PlanBalance;
    this.Limit = product.Limit;
    this.Available = product.Available;
    this.Arrested = product.AmountStays;
    this.BalanceWithoutLimit = product.Available ?? parseNumber(product.Balance) - parseNumber(product.Limit);
    this.OpenDate = product.OpenDate;
    this.ProductModel = product;
    this.ProductviewModel = { Payee: product.Payee };
  }

  static prepareBaseData(products?: PickableProduct[] | null): SelectProductFormControlItemViewModel[] {
    return (products ?? []).map((product) => new SelectProductFormControlItemViewModel(product));
  }

  static override prepareData(products: PickableProduct[]): SelectProductFormControlItemViewModel[] {
    return this.prepareBaseData(products);
  }
}
