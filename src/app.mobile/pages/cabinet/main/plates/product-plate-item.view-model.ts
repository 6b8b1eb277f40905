import { AccountCardIndexModel } from 'corvane/products/core/models/account-card-index.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import type { ProductKind } from './company-products';

/** The details that come after the account and make its plate grow. */
export const plateDetails = ['credits', 'marks', 'payments'] as const;
export type PlateDetail = (typeof plateDetails)[number];

/** A product's plate on the main page. The plate of an account also has its overdrafts. */
export class ProductPlateItemViewModel<TModel extends ProductBaseModel = ProductBaseModel> extends ProductListItemViewModel<TModel> {
  Overdrafts: ProductPlateItemViewModel[] = [];
  /** The number of the account's documents that wait for a signature. */
  NotSignedCount = 0;
  /** The account's card file, read after the plate is drawn. */
  CardIndex?: AccountCardIndexModel | null;
  IsLimited?: boolean;
  /** Details that come too late and aren't shown, as the plate would grow under the user's finger. */
  HeldBack: ReadonlySet<ProductKind | PlateDetail> = new Set();

  /** The overdrafts can be given separately, as they may be known before the account has them. */
  constructor(product: TModel, overdrafts = product instanceof AccountModel ? product.Overdrafts : []) {
    super(product);
    this.Overdrafts = overdrafts.map((overdraft) => new ProductPlateItemViewModel(overdraft));
  }
}
