import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';

/** The products of one kind with a heading. */
export class ProductTableGroupViewModel {
  /** The headings in product tables, by kind. */
  static readonly Titles: Record<string, string> = {
    Account: 'Счета',
    Card: 'Карты',
    Credit: 'Кредиты',
    Deposit: 'Депозиты',
    CreditLine: 'Кредитные линии',
  };

  Opened = false;

  constructor(
    readonly Type: ProductTypes,
    readonly Items: ProductBaseModel[],
  ) {}

  get Title(): string {
    return ProductTableGroupViewModel.Titles[ProductTypes[this.Type]];
  }

  /** True when a payment of a credit in the group is overdue. */
  get IsNotify(): boolean {
    return this.Items.some((product) => product instanceof CreditModel && product.IsOutstanding);
  }
}
