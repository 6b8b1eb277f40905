import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { HintTextComponent } from 'corvane/form-controls/components/product-picker/hint-text.component';
import { HistoryService } from 'corvane/history/history.service';
import { HintMarkComponent } from 'corvane/mobile/custom-alert/hint-mark.component';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { DepositListItemViewModel } from '../view-models/deposit-list-item.view-model';
import { DepositProgressBarMobileComponent } from './deposit-progress-bar-mobile.component';

/** The balance of a deposit, its initial amount and its interest. */
@Component({
  selector: 'deposit-info-badge',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    DepositProgressBarMobileComponent,
    FormatAccountNumberPipe,
    HintMarkComponent,
    HintTextComponent,
    MoneyComponent,
    TranslatePipe,
  ],
  templateUrl: './deposit-info-badge.component.html',
  styleUrl: './deposit-info-badge.component.scss',
})
export class DepositInfoBadgeComponent extends ProductListItemBaseComponent<DepositListItemViewModel> {
  /** Emits when the user wants to see the deposit's operations. */
  @Output() readonly toHistory = new EventEmitter<void>();

  loading = false;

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

  override createViewModel(deposit: DepositModel): DepositListItemViewModel {
    return new DepositListItemViewModel(deposit);
  }
}
