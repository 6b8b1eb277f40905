import { Directive, EventEmitter, Output } from '@angular/core';

import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductListItemViewModel } from './product-list-item.view-model';

/** The base of the rows in product tables. It only emits the chosen action; the table runs it. Plates have a base of the same name. */
@Directive()
export class ProductListItemBaseComponent<TItem extends ProductListItemViewModel = ProductListItemViewModel> {
  @Output() readonly selectOn = new EventEmitter<ProductBaseModel>();
  @Output() readonly menuSelect = new EventEmitter<string>();

  viewModel?: TItem;

  constructor(protected readonly _productAction: ProductActionService) {}

  select(product: ProductBaseModel, _event?: Event): void {
    this.selectOn.emit(product);
  }

  selectMenu(action: string): void {
    if (this.viewModel) this.menuSelect.emit(action);
  }
}
