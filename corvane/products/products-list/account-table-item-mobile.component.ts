/*
 * Shows one account and its cards in the mobile table of products. Setting the model builds a view
 * model for the account and one for each card. An action chosen for a card goes to the
 * `_productAction` of the base class, together with the card's underlying model.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductContextMenuMobileComponent } from 'corvane/products/products-list/components/product-context-menu-mobile.component';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-row-base.component';
import { ProductRowComponent } from 'corvane/products/products-list/components/product-row.component';

/** An account with its cards in the table of products. A swipe on a card shows its menu. */
@Component({
  selector: 'account-table-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, ProductContextMenuMobileComponent, ProductRowComponent, TranslatePipe],
  templateUrl: './account-table-item-mobile.component.html',
  styleUrl: './account-table-item-mobile.component.scss',
})
export class AccountTableItemMobileComponent extends ProductListItemBaseComponent<ProductListItemViewModel<AccountModel>> {
  protected cards: CardListItemViewModel[] = [];

  /**
   * Has no value in the constructor: Angular sets the required input after creating the component.
   */
  private _model!: AccountModel;

  @Input({ required: true })
  get model(): AccountModel {
    return this._model;
  }
  /**
   * All view models are built here. Angular calls the setter when the bound reference changes, so
   * adding a card to the same AccountModel doesn't update `cards`; bind a new object for that.
   */
  set model(account: AccountModel) {
    this._model = account;
    this.viewModel = new ProductListItemViewModel(account);
    // Cards has to be an array, though it may be empty. The list is replaced as a whole, so no
    // card of the previous account remains.
    this.cards = account.Cards.map((card) => new CardListItemViewModel(card));
  }

  selectMenuCard(card: CardListItemViewModel, action: string): void {
    this._productAction.handleProductAction(card.Model, action);
  }
}
