import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DepositTerminationViewModel } from 'corvane/products/deposits/view-models/deposit-termination.view-model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** What a deposit earns when it is closed before its end. */
@Component({
  selector: 'app-termination-table',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TranslatePipe],
  template: `
    @if (model.Rows.length) {
      <table>
        <thead>
          <tr>
            <th scope="col">{{ 'Дата окончания периода' | translate }}</th>
            <th scope="col">{{ 'Доход на конец периода' | translate }}</th>
          </tr>
          <tr>
            <th scope="col">{{ 'Количество дней' | translate }}</th>
            <th scope="col">{{ 'Ставка на период (% годовых)' | translate }}</th>
          </tr>
        </thead>
        @for (row of model.Rows; track row.RangeDays) {
          <tbody>
            <tr>
              <td>{{ row.DateTerm }}</td>
              <td><kw-money [amount]="row.Amount" [currency]="model.Currency" /></td>
            </tr>
            <tr class="small">
              <td>{{ row.RangeDays }}</td>
              <td>{{ row.Rate }}%</td>
            </tr>
          </tbody>
        }
      </table>
    }
  `,
  styles: `
    table {
      width: 100%;
      border-collapse: collapse;
    }

    th {
      width: 50%;
      font: var(--font-caption);
      color: var(--text-muted);
      text-align: start;
      vertical-align: bottom;
    }

    th:last-child,
    td:last-child {
      text-align: end;
    }

    tbody tr:first-child td {
      padding-top: var(--space-2);
    }

    tbody tr:last-child td {
      padding-bottom: var(--space-2);
      border-bottom: 1px solid var(--border);
    }

    .small {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class TerminationTableComponent {
  @Input({ required: true }) model!: DepositTerminationViewModel;
}
