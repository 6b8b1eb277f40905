import { ProductBaseModel } from './product-base.model';
import { ProductTypes } from './product-types.enum';

/** A flag for each kind of product that lists group. */
export class ProductKindFlags {
  Accounts = false;
  Cards = false;
  Credits = false;
  Deposits = false;
}

/** What the user of this device wants to see of the products, whatever the company. */
export class ProductListVisibilityOptions {
  HiddenProductIds: string[] = [];
  /** Shows hidden products of the kind all the same. */
  ShowHidden = new ProductKindFlags();
  /** The kind's group stands open. */
  GroupExpanded = new ProductKindFlags();
  ShowBlocked = false;

  constructor(stored?: Partial<ProductListVisibilityOptions> | null) {
    Object.assign(this, stored);
  }

  filterProducts<T extends ProductBaseModel>(products: T[]): T[] {
    const hidden = new Set(this.HiddenProductIds);
    return products.filter(({ Id, ProductType }) => {
      const kind = kinds[ProductType];
      return !kind || this.ShowHidden[kind] || !hidden.has(Id);
    });
  }

  setShowHidden(): void {}
}

const kinds: Partial<Record<ProductTypes, keyof ProductKindFlags>> = {
  [ProductTypes.Account]: 'Accounts',
  [ProductTypes.Card]: 'Cards',
  [ProductTypes.Credit]: 'Credits',
  [ProductTypes.Deposit]: 'Deposits',
};
