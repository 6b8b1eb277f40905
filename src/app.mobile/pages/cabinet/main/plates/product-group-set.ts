import { Money } from 'corvane/core/models/money';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';

export interface ProductGroup<TItem extends ProductPlateItemViewModel = ProductPlateItemViewModel> {
  Caption: string;
  Products: TItem[];
}

/** Products in the order of their display, and the groups under whose titles they stand. */
export interface ProductGroupSet<TItem extends ProductPlateItemViewModel = ProductPlateItemViewModel> {
  Products: TItem[];
  AssortedProducts: ProductGroup<TItem>[];
  /** What lies on the accounts, by currency. */
  BalanceAmountSums: Money[];
}
