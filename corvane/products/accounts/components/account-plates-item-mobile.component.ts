/*
 * Shows an account as a slide by passing the component itself to `product-plate`, which thus gets
 * everything inherited from the base class as well. The inherited `model` is a wrapper around the
 * product, and `Model` takes the account out of it. This class adds only that getter and the
 * wiring of the services.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HistoryService } from 'corvane/history/history.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { ProductPlateComponent } from 'corvane/products/products-list/components/product-plate.component';

/** An account among the slides of the company's products. */
@Component({
  selector: 'account-plates-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProductPlateComponent],
  template: `<product-plate [plate]="this" [blocked]="Model?.IsBlocked ?? false" />`,
})
export class AccountPlatesItemMobileComponent extends ProductListItemBaseComponent<ProductListItemViewModel<AccountModel>> {
  constructor(
    productAction: ProductActionService,
    productService: ProductService,
    modal: IModalService,
    history: HistoryService,
    bankService: BankService,
    router: Router,
  ) {
    // The base class takes `bankService` before `history`, the reverse of the parameters above, so
    // the arguments must follow its order and not this constructor's.
    super(productAction, productService, modal, bankService, history, router);
  }

  /**
   * Undefined while there is no wrapper; the template then passes false for `blocked`.
   */
  get Model(): AccountModel | undefined {
    return this.model?.Model;
  }
}
