/*
 * Shows the payments under a contract with a search field and loads the rows onto the page in
 * portions. `Model` comes from the base class; here are only the mobile template and the rows on
 * show. The search form narrows `Model.VisibleItems`, `kw-loadmore-list` takes that list and
 * reports the current portion through `onChange`, and the loop prints the portion. The empty text
 * depends on the cause: with 5 payments and none visible it speaks of the filter, while with no
 * payments at all it says that there are none, and the search field is hidden.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContractOperationsListCorporateComponent } from 'corvane/currency-control/contracts/contract-operations-list-corporate.component';
import type { PaymentDealPassModel } from 'corvane/currency-control/contracts/payment-deal-pass.model';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { LoadmoreListComponent } from 'corvane/shared/components/load-more/loadmore-list.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** Payments under a contract. */
@Component({
  selector: 'contract-operations-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    LoadmoreListComponent,
    LoadStateComponent,
    MoneyComponent,
    SearchFormControlComponent,
    TranslatePipe,
  ],
  template: `
    @if (Model.Items.length) {
      <search-control [model]="Model.SearchModel.ControlsMap['Search']" [form]="Model.SearchModel.Form" />
    }
    <kw-load-state
      emptyIcon="history"
      [emptyText]="Model.Items.length ? 'Нет результатов, попадающих под настройки фильтра' : 'У вас пока нет операций'"
      [empty]="!Model.VisibleItems.length"
    >
      <app-container-with-shadow>
        <kw-loadmore-list [items]="Model.VisibleItems" (onChange)="shown = $event">
          @for (payment of shown; track payment.Id) {
            <div class="payment">
              <span>
                {{ payment.TypeTitle | translate }}
                <small>№ {{ payment.DocNumber }} {{ 'от::document' | translate }} {{ payment.DocDateString }}</small>
              </span>
              <kw-money [amount]="payment.ContractAmount" [currency]="payment.CurrencyContract" [showPlusSign]="payment.ShowPlus" />
            </div>
          }
        </kw-loadmore-list>
      </app-container-with-shadow>
    </kw-load-state>
  `,
  styles: `
    search-control {
      display: block;
      margin-bottom: var(--space-3);
    }

    .payment {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
      padding: var(--space-3) 0;

      & + & {
        border-top: 1px solid var(--border);
      }
    }

    kw-money {
      flex: none;
      font: var(--font-body-strong);
    }

    small {
      overflow-wrap: anywhere;
    }
  `,
})
export class ContractOperationsListCorporateMobileComponent extends ContractOperationsListCorporateComponent {
  /**
   * The portion of `Model.VisibleItems` that is on the page now. It is empty until
   * `kw-loadmore-list` first reports, and each report replaces it whole. The loop must go over
   * this field and not over `VisibleItems`, or all payments would be printed at once.
   */
  protected shown: PaymentDealPassModel[] = [];
}
