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

  constructor(
    product: PickableProduct = {},
    /** Shows some of the product's data in another way, also when newer data come. */
    readonly adapt?: (item: SelectProductFormControlItemViewModel) => void,
  ) {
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
    adapt?.(this);
  }

  /** The amount that can be spent, as far as the bank says it. */
  get Spendable(): FormValue {
    return this.Available ?? (isSaid(this.PlanBalance) ? this.PlanBalance : this.Balance);
  }

  static prepareBaseData(products?: PickableProduct[] | null): SelectProductFormControlItemViewModel[] {
    return (products ?? []).map((product) => new SelectProductFormControlItemViewModel(product));
  }

  /** The client's own name or the bank's. With `hideAlias` the bank's is preferred. */
  getName(hideAlias = false): string {
    return (hideAlias ? this.Info || this.Alias : this.Alias || this.Info) ?? '';
  }

  static override prepareData(products: PickableProduct[]): SelectProductFormControlItemViewModel[] {
    return this.prepareBaseData(products);
  }
}

export function isSaid(balance: FormValue): boolean {
  return balance !== undefined && balance !== null && balance !== '';
}
