import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HistoryService } from 'corvane/history/history.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { ProductPlateComponent } from 'corvane/products/products-list/components/product-plate.component';
import { CreditListItemViewModel } from '../view-models/credit-list-item.view-model';

/** A credit among the slides of the company's products. */
@Component({
  selector: 'credit-plates-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProductPlateComponent],
  template: `<product-plate [plate]="this" />`,
})
export class CreditPlatesItemMobileComponent extends ProductListItemBaseComponent<CreditListItemViewModel> {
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

  get Model(): CreditListItemViewModel | undefined {
    return this.model;
  }

  override createViewModel(credit: CreditModel): CreditListItemViewModel {
    return new CreditListItemViewModel(credit);
  }
}
