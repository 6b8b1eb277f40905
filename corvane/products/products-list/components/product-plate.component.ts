/*
 * Lays out a plate without running anything itself: the `plate` passed in holds the view model and
 * the edit and loading state and carries out the chosen action, while this class adds the list of
 * menu actions.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { RenameExecutorMobileComponent } from 'corvane/products/actions/rename-executor-mobile.component';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ProductContextMenuMobileComponent } from './product-context-menu-mobile.component';
import { ProductListItemBaseComponent } from './product-list-item-base.component';

/** The common part of all product plates: picture, name, number, balance and menu. Other content is projected. */
@Component({
  selector: 'product-plate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContentMenuComponent, MoneyComponent, ProductContextMenuMobileComponent, RenameExecutorMobileComponent],
  templateUrl: './product-plate.component.html',
  styleUrl: './product-plate.component.scss',
})
export class ProductPlateComponent {
  @Input({ required: true }) plate!: ProductListItemBaseComponent;
  @Input() blocked = false;

  /**
   * Kept in a field because `getMenu` compares the list by reference; a new array at each reading
   * would defeat its cache. The order here is that of the menu, and actions the product doesn't
   * allow are left out there.
   */
  protected readonly actions = [
    ProductActionTypes.rename,
    ProductActionTypes.copyReqDetails,
    ProductActionTypes.copySwiftRequisites,
    ProductActionTypes.show,
    ProductActionTypes.hide,
  ];
}
