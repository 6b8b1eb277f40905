/*
 * Decides from a product's type and state which actions it offers and writes the list into the
 * product's AvaibleActions. Both methods replace that list in place and have finished when they
 * return: the loop runs at the call, so nobody has to subscribe to the observable of
 * updateActions, which just emits undefined and completes. After a change of the product the list
 * stays as it was until one of them is called again.
 */
import { Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';

import { getCardActions } from 'corvane/products/cards/get-card-actions';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductActionTypes } from './product-action-types.enum';
import { productSegments } from './product-segments';

/** Sets the actions that a product allows. Actions without a page in the app are left out. */
@Injectable({ providedIn: 'root' })
export class ProductAvaibleActionsService {
  updateActions(products: ProductBaseModel[]): Observable<void> {
    for (const product of products) product.AvaibleActions = getActions(product);
    return of(undefined);
  }

  updateVisibilityActions(products: ProductBaseModel[]): void {
    this.updateActions(products);
  }
}

function getActions(product: ProductBaseModel): string[] {
  const { IsClosed, IsShow, ProductType, SwiftBankingInformation } = product;
  // A hidden product can only be shown again.
  if (!IsShow) return [ProductActionTypes.show];

  const actions: string[] = [ProductActionTypes.rename, ProductActionTypes.hide];
  // A card qualifies without an entry of its own in productSegments, because its page lies below
  // that of its account.
  if (productSegments[ProductType] || product instanceof CardModel) actions.push(ProductActionTypes.select);
  if (product instanceof CardModel) actions.push(...getCardActions(product));
  const hasRequisites = ProductType === ProductTypes.Account && !IsClosed;
  if (hasRequisites) actions.push(ProductActionTypes.copyReqDetails);
  if (hasRequisites && SwiftBankingInformation) actions.push(ProductActionTypes.copySwiftRequisites);
  return actions;
}
