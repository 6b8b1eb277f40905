/*
 * Shows the next planned payment of a credit, a progress bar, and the amounts repaid and
 * remaining. The values come from one schedule view model; the component calculates nothing and
 * keeps no other state.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { CreditPaymentScheduleViewModel } from '../view-models/credit-payment-schedule.view-model';
import { ProgressBarComponent } from 'corvane/shared/components/progress-bar/progress-bar.component';

/** Shows how much of a credit has been repaid. */
@Component({
  selector: 'credit-indicator',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProgressBarComponent, DateFormatPipe, MoneyComponent, TranslatePipe],
  template: `
    @if (model.NextPlanPays; as next) {
      <p>
        <span>{{ 'Дата следующего платежа:' | translate }}</span>&ngsp;<b>{{ next.PayDate | dateFormat: 'd MMMM yyyy' }}</b>
      </p>
      <p>
        <span>{{ 'Сумма:' | translate }}</span>&ngsp;<kw-money [amount]="next.Amount" [currency]="model.Currency" />
      </p>
    }
    <progress-bar [share]="model.DiagramPrincipal" />
    <div class="totals">
      <p>
        <small>{{ 'Выплачено' | translate }}</small>
        <kw-money [amount]="model.TotalPayPrincipal" [currency]="model.Currency" />
      </p>
      <p>
        <small>{{ 'Осталось' | translate }}</small>
        <kw-money [amount]="model.TotalRest" [currency]="model.Currency" />
      </p>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    span {
      font: var(--font-small);
      color: var(--text-muted);
    }

    .totals {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-3);
      justify-content: space-between;
    }

    .totals p:last-child {
      text-align: end;
    }
  `,
})
export class CreditIndicatorPersonalMobileComponent {
  /**
   * `NextPlanPays` is used as a single payment. When it is empty, the date and the sum are left
   * out, but the bar and the totals remain. The model's `Currency` applies to all three amounts,
   * including that of the next payment. `DiagramPrincipal` reaches the bar unchanged, so it must
   * already have the scale that `progress-bar` expects for `share`.
   */
  @Input({ required: true }) model!: CreditPaymentScheduleViewModel;
}
