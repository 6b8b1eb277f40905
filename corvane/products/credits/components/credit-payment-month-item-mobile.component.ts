/*
 * Shows a month as a button with its amount and, once opened, its payments as nested items. The
 * view model holds the open state and changes it in `toggleMonthVisible`.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CreditPaymentMonthCorporateViewModel } from '../view-models/credit-payment-month-corporate.view-model';
import { CreditPaymentItemMobileComponent } from './credit-payment-item-mobile.component';

/** A month in the schedule of an overdraft, with its payments. */
@Component({
  selector: 'credit-payment-month-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CreditPaymentItemMobileComponent, MoneyComponent, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  template: `
    <button type="button" [attr.aria-expanded]="model.IsVisible" (click)="model.toggleMonthVisible()">
      {{ model.FormattedDate | translate }}
      <kw-money [amount]="model.Amount" [currency]="model.Currency" />
    </button>
    @if (model.IsVisible) {
      <div class="days" @SoftHeightAnimation>
        @for (payment of model.DateGroups; track payment) {
          <credit-payment-item isOverdraft [model]="payment" />
        }
      </div>
    }
  `,
  styleUrl: './credit-payment-row.scss',
})
export class CreditPaymentMonthItemMobileComponent {
  /**
   * Closing the month destroys the nested items, but each payment keeps its own `IsVisible` in its
   * model. The payments are tracked by identity, so their elements are reused only if `DateGroups`
   * holds the same objects. The bare `isOverdraft` in the template gives each payment a commission
   * part.
   */
  @Input({ required: true }) model!: CreditPaymentMonthCorporateViewModel;
}
