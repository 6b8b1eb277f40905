import { ProductBaseModel } from './product-base.model';
import { ProductTypes } from './product-types.enum';

/** A flag for each kind of products. */
export class ProductKindFlags {
  Accounts = false;
  Cards = false;
  Credits = false;
  Deposits = false;
}

/** The user's settings for product lists. They are saved on the device and apply to all companies. */
export class ProductListVisibilityOptions {
  HiddenProductIds: string[] = [];
  /** Whether hidden products of a kind are shown too. */
  ShowHidden = new ProductKindFlags();
  /** Whether the group of a kind is expanded. */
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
