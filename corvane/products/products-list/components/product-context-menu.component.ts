/*
 * Takes menu entries in and sends the chosen action out as a string. Assigned entries pass through
 * initItems before they are stored. Clicks go through selectItem, which holds back those on
 * inactive entries.
 */
import { Directive, EventEmitter, Input, Output } from '@angular/core';

import { ProductContextMenuItemViewModel } from './product-context-menu-item.view-model';

/** The base of all product menus. */
@Directive()
export class ProductContextMenuComponent {
  @Output() readonly select = new EventEmitter<string>();

  private _items: ProductContextMenuItemViewModel[] = [];

  @Input()
  get items(): ProductContextMenuItemViewModel[] {
    return this._items;
  }
  set items(items: ProductContextMenuItemViewModel[] | null | undefined) {
    // null and undefined become an empty list, so an override of initItems gets an array.
    this._items = this.initItems(items ?? []);
  }

  /** Override it to filter or sort the entries. */
  initItems(items: ProductContextMenuItemViewModel[]): ProductContextMenuItemViewModel[] {
    return items;
  }

  selectItem({ Active, Action }: ProductContextMenuItemViewModel, event?: Event): void {
    // Runs before the check of Active, so a click on a locked entry doesn't reach the parent
    // elements either.
    this.stopClickPropogation(event);
    if (Active) this.select.emit(Action);
  }

  stopClickPropogation(event?: Event): void {
    event?.preventDefault();
    event?.stopPropagation();
  }
}
