import { AccountCardIndexModel } from 'corvane/products/core/models/account-card-index.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';

/** What makes an account's plate grow after the account is known. */
export const plateDetails = ['credits', 'documents', 'marks', 'payments'] as const;
export type PlateDetail = (typeof plateDetails)[number];

/** A product among the plates of the main page; an account brings its overdrafts. */
export class ProductPlateItemViewModel<TModel extends ProductBaseModel = ProductBaseModel> extends ProductListItemViewModel<TModel> {
  Overdrafts: ProductPlateItemViewModel[] = [];
  /** How many of an account's documents wait for a signature. */
  NotSignedCount = 0;
  /** An account's card file and whether it is restricted, filled in after the plate is drawn. */
  CardIndex?: AccountCardIndexModel | null;
  IsLimited?: boolean;
  /** What the bank tells too late: it would make the plate grow under a finger. */
  HeldBack: ReadonlySet<PlateDetail> = new Set();

  /** Whoever knows an account's overdrafts before the account does gives them. */
  constructor(product: TModel, overdrafts = product instanceof AccountModel ? product.Overdrafts : []) {
    super(product);
    this.Overdrafts = overdrafts.map((overdraft) => new ProductPlateItemViewModel(overdraft));
  }
}
