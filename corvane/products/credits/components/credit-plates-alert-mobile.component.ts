/*
 * Shows the title, the overdue amount and the next payment of one credit in a modal. Each value
 * has its own condition, so a credit without overdue amounts shows just its next payment.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { CreditListItemViewModel } from '../view-models/credit-list-item.view-model';

/** The next payment of a credit and the overdue amounts. */
@Component({
  selector: 'credit-plates-alert',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateFormatPipe, KeyValueComponent],
  template: `
    @if (Model; as credit) {
      <h2>{{ credit.Title }}</h2>
      @if (credit.OutstandingAmount; as debt) {
        <app-key-value key="Просроченная задолженность" [value]="debt.Amount" [currency]="debt.Currency" />
      }
      @if (credit.Model.NextPaymentAmount; as payment) {
        <app-key-value key="Следующий платеж" [value]="payment" [currency]="credit.Model.Currency" />
      }
      @if (credit.Model.NextPayDate; as date) {
        <app-key-value key="Дата платежа" [value]="date | dateFormat" />
      }
    }
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-2);
      overflow-wrap: anywhere;
    }
  `,
})
export class CreditPlatesAlertMobileComponent {
  /**
   * This is no input: `CreditPlatesItemMobileComponent` assigns it to the instance after creating
   * the modal and before opening it. Until then it is `undefined`, and the template renders
   * nothing.
   */
  Model?: CreditListItemViewModel;
}
