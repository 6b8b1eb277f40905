/*
 * Wraps a credit in a view model and shows it as a row with its rate, the repaid share and a
 * warning about a late payment. The model setter builds the view model, which isOverdue and the
 * template then read. The progress bar and the warning appear only while the credit is marked
 * IsShow.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-row-base.component';
import { ProductRowComponent } from 'corvane/products/products-list/components/product-row.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CreditProgressBarComponent } from './credit-progress-bar.component';
import { CreditListItemViewModel } from '../view-models/credit-list-item.view-model';

/** A credit in the table of the company's products. */
@Component({
  selector: 'credit-table-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CreditProgressBarComponent, MoneyComponent, ProductRowComponent, TranslatePipe],
  template: `
    <product-row hiddenCaption="Скрытый кредит «" [row]="this">
      @if (viewModel?.InterestRate; as rate) {
        {{ rate }}%
      }
    </product-row>
    @if (viewModel?.Model?.IsShow && viewModel; as credit) {
      <credit-progress-bar [model]="credit" />
    }
    @if (viewModel?.Model?.IsShow && isOverdue) {
      @let debt = viewModel?.OutstandingAmount;
      <p>{{ 'Просрочен платёж' | translate }}{{ debt ? ':' : '' }} <kw-money [amount]="debt?.Amount" [currency]="debt?.Currency" /></p>
    }
  `,
  styles: `
    p {
      padding-bottom: var(--space-2);
      font: var(--font-small);
      color: var(--danger);
    }
  `,
})
export class CreditTableItemMobileComponent extends ProductListItemBaseComponent<CreditListItemViewModel> {
  @Input({ required: true })
  set model(credit: CreditModel) {
    // Replaced on each assignment, so nothing kept in the old view model survives a new credit.
    this.viewModel = new CreditListItemViewModel(credit);
  }

  protected get isOverdue(): boolean {
    const { Model, NextPayDays = 0, OutstandingAmount } = this.viewModel ?? {};
    // An outstanding amount is enough on its own, even for a closed credit. Otherwise the day
    // count decides: -2 is overdue unless the credit is closed, 0 is not, and a missing count was
    // set to 0 above.
    return Boolean(OutstandingAmount) || (NextPayDays < 0 && !Model?.IsClosed);
  }
}
