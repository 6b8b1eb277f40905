import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';

/** The products of one kind under their heading. */
export class ProductTableGroupViewModel {
  /** The headings of all product tables, by the name of the kind. */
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

  /** Something in the group needs the user: a payment is overdue. */
  get IsNotify(): boolean {
    return this.Items.some((product) => product instanceof CreditModel && product.IsOutstanding);
  }
}
