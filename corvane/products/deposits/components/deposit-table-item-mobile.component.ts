/*
 * Shows a deposit as a table row with its current interest rate. The row component receives this
 * component itself, and the rate is put inside it. When the rate is missing, the percent sign is
 * left out too.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-row-base.component';
import { ProductRowComponent } from 'corvane/products/products-list/components/product-row.component';
import { DepositListItemViewModel } from '../view-models/deposit-list-item.view-model';

/** A deposit in the table of the company's products. */
@Component({
  selector: 'deposit-table-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProductRowComponent],
  template: `
    <product-row hiddenCaption="Скрытый вклад «" [row]="this">
      @if (viewModel?.DepositAccPercentActual; as rate) {
        {{ rate }}%
      }
    </product-row>
  `,
})
export class DepositTableItemMobileComponent extends ProductListItemBaseComponent<DepositListItemViewModel> {
  /**
   * Takes the plain deposit, unlike the plates, where model is already the view model.
   */
  @Input({ required: true })
  set model(deposit: DepositModel) {
    // Each assignment builds a new view model, so nothing of the previous deposit stays in the
    // row.
    this.viewModel = new DepositListItemViewModel(deposit);
  }
}
