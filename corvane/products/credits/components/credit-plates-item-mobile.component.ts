/*
 * Shows a credit as a plate with a progress bar and, if a payment is due or overdue, a button that
 * opens the details in a modal. The base class keeps the view model in `model`, and this class
 * defines how to create one for a credit. The template reads it through `Model` and hands the
 * component itself to the plate.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HistoryService } from 'corvane/history/history.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { ProductPlateComponent } from 'corvane/products/products-list/components/product-plate.component';
import { CreditPlatesAlertMobileComponent } from './credit-plates-alert-mobile.component';
import { CreditProgressBarComponent } from './credit-progress-bar.component';
import { CreditListItemViewModel } from '../view-models/credit-list-item.view-model';

/** A credit among the slides of the company's products. */
@Component({
  selector: 'credit-plates-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CreditProgressBarComponent, ProductPlateComponent, TranslatePipe],
  template: `
    <product-plate [plate]="this">
      @if (Model; as credit) {
        <credit-progress-bar [model]="credit" />
        @if (credit.OutstandingAmount || credit.NextPayDays !== undefined) {
          <button type="button" [class.overdue]="credit.OutstandingAmount" (click)="openCreditAlert()">
            {{ (credit.OutstandingAmount ? 'Просрочен платёж' : 'Следующий платеж') | translate }}
          </button>
        }
      }
    </product-plate>
  `,
  styles: `
    button {
      min-height: var(--touch-target);
      font: var(--font-small);
      color: var(--link);
    }

    .overdue {
      color: var(--danger);
    }
  `,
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
    // The base class takes `bankService` before `history`, unlike the constructor above, so the
    // arguments have to keep this order.
    super(productAction, productService, modal, bankService, history, router);
  }

  /**
   * Reads the base's field at each access instead of copying it, so it follows when `model` is
   * replaced.
   */
  get Model(): CreditListItemViewModel | undefined {
    return this.model;
  }

  /**
   * The button that calls this compares `NextPayDays` with `undefined`, so a value of 0 still
   * shows it. An overdue amount takes precedence in its caption.
   */
  openCreditAlert(): void {
    const container = this._modal.showModal(CreditPlatesAlertMobileComponent);
    // Has to come before `open`, so that the modal opens with its content. `Object.assign` doesn't
    // check the name against the component, so a renamed `Model` there would go unnoticed by the
    // compiler.
    Object.assign(container.InnerComponent.instance, { Model: this.Model });
    void container.open();
  }

  /**
   * Gives the plate the credit's own values, such as `OutstandingAmount` and `NextPayDays`, on
   * which the template's button depends.
   */
  override createViewModel(credit: CreditModel): CreditListItemViewModel {
    return new CreditListItemViewModel(credit);
  }
}
