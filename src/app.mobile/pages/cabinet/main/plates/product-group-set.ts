import { Money } from 'corvane/core/models/money';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';

export interface ProductGroup<TItem extends ProductPlateItemViewModel = ProductPlateItemViewModel> {
  Caption: string;
  Products: TItem[];
}

/** The products in the order of the page, and the same ones in groups with titles. */
export interface ProductGroupSet<TItem extends ProductPlateItemViewModel = ProductPlateItemViewModel> {
  Products: TItem[];
  AssortedProducts: ProductGroup<TItem>[];
  /** The accounts' totals by currency. */
  BalanceAmountSums: Money[];
}
