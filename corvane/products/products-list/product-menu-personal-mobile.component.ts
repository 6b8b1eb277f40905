/*
 * Shows a list of menu entries in a modal and hands the chosen one back to the opener. The entries
 * come in through `initialize`; the menu reports an action name, which `choose` turns back into
 * its entry for `dismiss`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { ProductContextMenuItemViewModel } from 'corvane/products/products-list/components/product-context-menu-item.view-model';
import { ProductContextMenuMobileComponent } from 'corvane/products/products-list/components/product-context-menu-mobile.component';

/** A modal with the menu of a product. `submit` emits the chosen entry and closes the modal. */
@Component({
  selector: 'product-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProductContextMenuMobileComponent, TranslatePipe],
  template: `
    <span layer-name class="visually-hidden">{{ 'Действия' | translate }}</span>
    <product-context-menu [items]="items" (select)="choose($event)" />
  `,
})
export class ProductMenuPersonalMobileComponent extends ModalBaseComponent {
  items: ProductContextMenuItemViewModel[] = [];

  override initialize(items: ProductContextMenuItemViewModel[]): void {
    this.items = items;
  }

  /**
   * The first entry with this action wins. An unknown action is ignored, and the modal stays open.
   */
  choose(action: string): void {
    const item = this.items.find(({ Action }) => Action === action);
    if (item) this.dismiss(item);
  }

  /**
   * `submit` goes first, so that its listeners have the entry before `cancel` fires.
   */
  dismiss(item: ProductContextMenuItemViewModel): void {
    this.submit.next(item);
    this.cancel.next(undefined);
  }
}
