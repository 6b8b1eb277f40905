/*
 * Draws a product row and, below it, a credit block if the card is a credit card and its model is
 * to be shown. The setter wraps the parent's card in a view model that the template reads, while
 * the row receives this whole component. A `pay` event ends in the inherited `selectMenu`.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-row-base.component';
import { ProductRowComponent } from 'corvane/products/products-list/components/product-row.component';
import { CardListItemViewModel } from '../view-models/card-list-item.view-model';
import { CardCreditComponent } from './card-credit.component';

/** A card as a row in a table of products. For a credit card it shows the next payment. */
@Component({
  selector: 'card-table-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardCreditComponent, ProductRowComponent],
  template: `
    <product-row hiddenCaption="Скрытая карта «" [row]="this" />
    @if (viewModel?.IsCredit && viewModel?.Model?.IsShow) {
      <card-credit [card]="viewModel!" (pay)="selectMenu(payLoan)" />
    }
  `,
})
export class CardTableItemPersonalMobileComponent extends ProductListItemBaseComponent<CardListItemViewModel> {
  /**
   * A template sees only members of its class, not imported enums.
   */
  protected readonly payLoan = ProductActionTypes.payLoan;

  @Input({ required: true })
  set model(card: CardModel) {
    this.viewModel = new CardListItemViewModel(card);
  }
}
