/*
 * Lists payments in two columns: the date with the remaining amount below it, and the payment
 * itself. It prints the rows in the order given, without sorting or filtering, which lets one
 * table serve both planned and made payments.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { PaymentScheduleDocViewModel } from '../view-models/payment-schedule-doc.view-model';

/** A table of planned payments or of payments made. */
@Component({
  selector: 'credit-payment-schedule-table',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateFormatPipe, MoneyComponent, TranslatePipe],
  template: `
    <p class="head">
      <span>{{ 'Дата платежа' | translate }}</span>
      <span>{{ 'Платеж' | translate }}</span>
    </p>
    @for (payment of model; track payment) {
      <p>
        <span>
          {{ payment.PayDate | dateFormat: 'd MMMM yyyy' }}
          <small>{{ 'Останется' | translate }} <kw-money [amount]="payment.Rest" [currency]="currency" /></small>
        </span>
        <kw-money [amount]="payment.Amount" [currency]="currency" />
      </p>
    }
  `,
  styles: `
    p {
      display: flex;
      gap: var(--space-3);
      justify-content: space-between;
      padding: var(--space-2) 0;
    }

    p + p {
      border-top: 1px solid var(--border);
    }

    .head {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class CreditPaymentScheduleTableMobileComponent {
  /**
   * An empty array leaves just the heading, without a message. The rows are tracked by identity,
   * so new objects get new elements even if their values are equal.
   */
  @Input({ required: true }) model!: PaymentScheduleDocViewModel[];
  /**
   * Applies to both the payment and the remaining amount of every row.
   */
  @Input() currency?: string;
}
