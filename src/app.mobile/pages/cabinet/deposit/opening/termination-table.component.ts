/*
 * Shows each row of a termination view model as a block of four labelled values. The rows come
 * ready from the model, and only the decimal mark of the rate is changed here. The currency
 * belongs to the model and holds for all rows, while `RangeDays` identifies a row for tracking and
 * so has to differ between rows.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DepositTerminationViewModel } from 'corvane/products/deposits/view-models/deposit-termination.view-model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** The rates that apply when a deposit is closed early. */
@Component({
  selector: 'app-termination-table',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TranslatePipe],
  template: `
    @for (row of model.Rows; track row.RangeDays) {
      <dl>
        <div>
          <dt>{{ 'Дата окончания периода' | translate }}</dt>
          <dd>{{ row.DateTerm }}</dd>
        </div>
        <div>
          <dt>{{ 'Доход на конец периода' | translate }}</dt>
          <dd><kw-money [amount]="row.Amount" [currency]="model.Currency" /></dd>
        </div>
        <div>
          <dt>{{ 'Количество дней' | translate }}</dt>
          <dd>{{ row.RangeDays }}</dd>
        </div>
        <div>
          <dt>{{ 'Ставка на период (% годовых)' | translate }}</dt>
          <dd>{{ write(row.Rate) }}%</dd>
        </div>
      </dl>
    }
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-3);
      padding: var(--space-3) 0;
      margin: 0;
    }

    dl + dl {
      border-top: 1px solid var(--border);
    }

    div {
      display: flex;
      flex-direction: column;
      justify-content: space-between;
    }

    dt {
      font: var(--font-caption);
      color: var(--text-muted);
    }

    dd {
      margin: 0;
    }
  `,
})
export class TerminationTableComponent {
  /**
   * The parent has to bind a model, as the template reads `Rows` and `Currency` without a check
   * for undefined.
   */
  @Input({ required: true }) model!: DepositTerminationViewModel;

  /**
   * Changes the decimal mark without rounding: 7.25 becomes "7,25", and the string "12.50" keeps
   * its last zero as "12,50". The template adds the percent sign.
   */
  protected write(rate: number | string): string {
    return String(rate).replace('.', ',');
  }
}
