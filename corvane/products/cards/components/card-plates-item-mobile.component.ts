/*
 * Shows a card as a product plate, with its debt if it is a credit card and a notice if it is
 * blocked. The component passes itself to the plate as its data, so members read there must stay
 * on this class. One getter, notice, drives both the blocked look and the text, which keeps the
 * two in step. Paying the debt goes through the inherited selectMenu.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HistoryService } from 'corvane/history/history.service';
import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { ProductPlateComponent } from 'corvane/products/products-list/components/product-plate.component';
import { CardCreditComponent } from './card-credit.component';
import { CardListItemViewModel } from '../view-models/card-list-item.view-model';

/** A card among the slides of the company's products. */
@Component({
  selector: 'card-plates-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CardCreditComponent, ProductPlateComponent, TranslatePipe],
  template: `
    <product-plate [plate]="this" [blocked]="!!notice">
      @if (model?.IsCredit) {
        <card-credit [card]="model!" (pay)="selectMenu(payLoan, $event)" />
      }
      @if (notice) {
        <p>{{ notice | translate }}</p>
      }
    </product-plate>
  `,
  styles: `
    p {
      font: var(--font-small);
      color: var(--danger);
    }
  `,
})
export class CardPlatesItemMobileComponent extends ProductListItemBaseComponent<CardListItemViewModel> {
  constructor(
    productAction: ProductActionService,
    productService: ProductService,
    modal: IModalService,
    history: HistoryService,
    bankService: BankService,
    router: Router,
  ) {
    super(productAction, productService, modal, bankService, history, router);
  }

  /**
   * A template can reach only members of its class, not imported enums, so the action is held here
   * for the call to selectMenu.
   */
  protected readonly payLoan = ProductActionTypes.payLoan;

  get Model(): CardListItemViewModel | undefined {
    return this.model;
  }

  /**
   * The status is tested first, so a card with the status 'block' gets the first text even if
   * IsBlocked is true too. Any other card with IsBlocked counts as blocked for a while. Undefined,
   * also the result without a model, means no notice and no blocked look.
   */
  protected get notice(): string | undefined {
    if (this.model?.Status === 'block') return 'Карта заблокирована';
    return this.model?.IsBlocked ? 'Карта временно заблокирована' : undefined;
  }

  /**
   * Builds a new view model on each call, so state kept on an earlier one is not carried over.
   */
  override createViewModel(card: CardModel): CardListItemViewModel {
    return new CardListItemViewModel(card);
  }
}
