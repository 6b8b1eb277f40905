/*
 * Connects one deposit to the badge's template by wrapping the model in a
 * DepositListItemViewModel. The base class works with that view model, so this class supplies only
 * its creation and an event for opening the operations. The event carries no data, so the parent
 * has to know which deposit the badge belongs to.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { HintTextComponent } from 'corvane/form-controls/components/product-picker/hint-text.component';
import { HintMarkComponent } from 'corvane/mobile/custom-alert/hint-mark.component';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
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

  /**
   * The view model is built from the deposit alone. The plate of a deposit among the slides
   * creates the same type, so a change to that class affects both.
   */
  override createViewModel(deposit: DepositModel): DepositListItemViewModel {
    return new DepositListItemViewModel(deposit);
  }
}
