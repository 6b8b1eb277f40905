/*
 * Holds the products for its subclasses and sends a chosen one to the action service. A missing
 * list becomes an empty one, so templates can loop over `Items` without a null check.
 */
import { Directive, Input } from '@angular/core';

import { stopPropagation } from 'corvane/core/utils/dom.utils';
import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

/** The base of lists of product plates. A tap opens the product's page. */
@Directive()
export class ProductPlatesComponent {
  Items: ProductBaseModel[] = [];

  constructor(protected readonly _productAction: ProductActionService) {}

  @Input()
  set products(products: ProductBaseModel[] | null | undefined) {
    this.Items = products ?? [];
  }

  /**
   * Stops the event from bubbling, so that handlers on enclosing elements don't react too.
   */
  select(product: ProductBaseModel, event?: Event): void {
    stopPropagation(event);
    this._productAction.handleProductAction(product, ProductActionTypes.select);
  }
}
