/*
 * Sorts products into groups by kind and keeps track of which groups are expanded. Setting
 * `products` replaces the groups, so their state is read back from session storage, where
 * `toggleExpanded` saves it. The setter goes through `initProducts`, which lets a subclass change
 * the groups.
 */
import { Directive, EventEmitter, Input, Output } from '@angular/core';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { LocalStorage, StorageMode } from 'corvane/core/storage/local-storage';
import { groupBy } from 'corvane/core/utils/array.utils';
import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductTableGroupViewModel } from './product-table-group.view-model';

/** The company's products grouped by kind. The expanded groups are remembered for the session. */
@Directive()
export class ProductTableComponent {
  /** The products have been loaded. */
  @Input() productInited = false;
  @Output() readonly selected = new EventEmitter<ProductBaseModel>();

  Groups: ProductTableGroupViewModel[] = [];

  private readonly _session = new LocalStorage(StorageMode.Session);

  constructor(
    protected readonly _productAction: ProductActionService,
    protected readonly _globalEvents: GlobalEventService,
  ) {}

  @Input()
  set products(products: ProductBaseModel[] | null | undefined) {
    this.initProducts(products ?? []);
  }

  /**
   * Builds new group objects each time, so a reference to an old group goes stale after a reload.
   */
  initProducts(products: ProductBaseModel[]): void {
    this.Groups = groupBy(products, ({ ProductType }) => ProductType).map(({ Key, Values }) => {
      const group = new ProductTableGroupViewModel(Key, Values);
      group.Opened = this._isOpen(Key);
      return group;
    });
  }

  /**
   * Listeners of `selected` run before the action is handled, as an EventEmitter calls them
   * synchronously by default.
   */
  select(product: ProductBaseModel): void {
    this.selected.emit(product);
    this._productAction.handleProductAction(product, ProductActionTypes.select);
  }

  toggleExpanded(group: ProductTableGroupViewModel): void {
    group.Opened = !group.Opened;
    this._session.setValue(getKey(group.Type), group.Opened);
  }

  /** Accounts are expanded until the user collapses them. */
  private _isOpen(type: ProductTypes): boolean {
    const stored = this._session.getValue<boolean>(getKey(type));
    // A stored choice decides for any kind, and a kind without one is closed, except accounts. For
    // those the default is stored too: the first call writes true, and after a collapse the stored
    // false keeps the group closed.
    if (stored !== undefined || type !== ProductTypes.Account) return stored === true;
    this._session.setValue(getKey(type), true);
    return true;
  }
}

/**
 * The key holds the numeric kind, for example `1_visible` for accounts. Changing the enum's
 * numbers or the suffix would lose the remembered state.
 */
function getKey(type: ProductTypes): string {
  return `${type}_visible`;
}
