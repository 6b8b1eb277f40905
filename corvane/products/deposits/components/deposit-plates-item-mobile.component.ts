/*
 * Shows a deposit as a slide and adds its term under the common plate. The component passes itself
 * to the plate, which works with it directly, while the term is read from the view model and
 * translated with its parameters. Without a view model or a term the paragraph is left out.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HistoryService } from 'corvane/history/history.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { ProductPlateComponent } from 'corvane/products/products-list/components/product-plate.component';
import { DepositListItemViewModel } from '../view-models/deposit-list-item.view-model';

/** A deposit among the slides of the company's products. */
@Component({
  selector: 'deposit-plates-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProductPlateComponent, TranslatePipe],
  template: `
    <product-plate [plate]="this">
      @if (BaseModel?.getDepositTerm(); as term) {
        <p>{{ term.text | translate: term.params }}</p>
      }
    </product-plate>
  `,
  styles: `
    p {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class DepositPlatesItemMobileComponent extends ProductListItemBaseComponent<DepositListItemViewModel> {
  /**
   * Adds no behaviour and only hands the services on. The base takes bankService before history,
   * the reverse of the order here, so the arguments can't be copied across by position.
   */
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
   * A getter and not a copy, so it follows each change of model. It can be undefined, hence the
   * optional call in the template.
   */
  get BaseModel(): DepositListItemViewModel | undefined {
    return this.model;
  }

  /**
   * Gives the same object as BaseModel, under a second name.
   */
  get Model(): DepositListItemViewModel | undefined {
    return this.model;
  }

  /**
   * Decides which view model stands behind model, and so what both getters return.
   */
  override createViewModel(deposit: DepositModel): DepositListItemViewModel {
    return new DepositListItemViewModel(deposit);
  }
}
