import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductListItemBaseComponent } from './product-list-item-base.component';

/** The block in which small plates stand. It knows what can be done with their products. */
export abstract class SmallPlatesHost {
  /** The plate that a swipe has moved aside, by its key. */
  swipedPlate?: string;

  abstract canOpen(product: ProductBaseModel): boolean;
  abstract isHidden(product: ProductBaseModel): boolean;
  abstract openMenu(plate: ProductListItemBaseComponent): void;
  abstract toggleHidden(product: ProductBaseModel): void;
}

/** Products of different kinds may share an id. */
export function getPlateKey({ GroupName, Id }: ProductBaseModel): string {
  return `${GroupName}-${Id}`;
}
