import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductListItemBaseComponent } from './product-list-item-base.component';

/** The parent of small plates. It knows which actions their products allow. */
export abstract class SmallPlatesHost {
  /** The key of the plate that is swiped aside. */
  swipedPlate?: string;

  abstract canOpen(product: ProductBaseModel): boolean;
  abstract isHidden(product: ProductBaseModel): boolean;
  abstract openMenu(plate: ProductListItemBaseComponent): void;
  abstract toggleHidden(product: ProductBaseModel): void;
}

/** Contains the kind, as products of different kinds can have the same id. */
export function getPlateKey({ GroupName, Id }: ProductBaseModel): string {
  return `${GroupName}-${Id}`;
}
