import { Directive, EventEmitter, Input, Output } from '@angular/core';

import { ProductContextMenuItemViewModel } from './product-context-menu-item.view-model';

/** How every product menu behaves, however it looks. */
@Directive()
export class ProductContextMenuComponent {
  @Output() readonly select = new EventEmitter<string>();

  private _items: ProductContextMenuItemViewModel[] = [];

  @Input()
  get items(): ProductContextMenuItemViewModel[] {
    return this._items;
  }
  set items(items: ProductContextMenuItemViewModel[] | null | undefined) {
    this._items = this.initItems(items ?? []);
  }

  /** For menus that leave entries out or bring them into an order of their own. */
  initItems(items: ProductContextMenuItemViewModel[]): ProductContextMenuItemViewModel[] {
    return items;
  }

  selectItem({ Active, Action }: ProductContextMenuItemViewModel, event?: Event): void {
    this.stopClickPropogation(event);
    if (Active) this.select.emit(Action);
  }

  stopClickPropogation(event?: Event): void {
    event?.preventDefault();
    event?.stopPropagation();
  }
}
