/*
 * Renders products as full-width buttons, one under another. The inherited setter stores the
 * models, the override wraps them in view models for the rows, and a click passes the original
 * model to the inherited `select`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductListItemGenericComponent } from 'corvane/products/products-list/components/product-list-item-generic.component';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { ProductPlatesComponent } from './product-plates.component';

/** The products as a list, one per line. */
@Component({
  selector: 'product-plates-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProductListItemGenericComponent],
  template: `
    @for (item of items; track item) {
      <button type="button" (click)="select(item.Model, $event)"><product-list-item-generic [model]="item" /></button>
    }
  `,
  styles: `
    button {
      display: block;
      width: 100%;
    }
  `,
})
export class ProductPlatesListMobileComponent extends ProductPlatesComponent {
  protected items: ProductListItemViewModel[] = [];

  /**
   * The base setter must run first, as it turns null into the empty list that is mapped here. The
   * view models are new on every assignment, so `track item` makes Angular rebuild the rows.
   */
  override set products(products: ProductBaseModel[] | null | undefined) {
    super.products = products;
    this.items = this.Items.map((product) => new ProductListItemViewModel(product));
  }
}
