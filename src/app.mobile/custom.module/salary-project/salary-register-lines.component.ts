/*
 * Prints the lines of a register in portions: the loop takes the first `more.shown` lines, and
 * `app-more-rows`, which receives the full count, holds that number. The card number is shown when
 * the state's column title is 'Карта', and the account number otherwise, also when there is no
 * `StateModel`. A missing number, a missing or zero amount and a missing status caption each leave
 * out just their own element.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { SalaryProjectHistoryItemFullViewModel } from 'corvane/salary-project/registers/salary-project-history-item.view-model';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';

/** The employees of a register, with the state of each payment. */
@Component({
  selector: 'salary-register-lines',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormatAccountNumberPipe, MoneyComponent, MoreRowsComponent, StatusComponent, TranslatePipe],
  template: `
    @for (line of register.Lines.slice(0, more.shown); track $index) {
      <div class="line">
        <b>{{ line.FullName }}</b>
        @if (register.StateModel?.AccColumnTitle === 'Карта' ? line.CardNumber : line.AccNumber; as account) {
          <small>{{ register.StateModel?.AccColumnTitle ?? '' | translate }} {{ account | formatAccountNumber }}</small>
        }
        @if (line.Amount) {
          <kw-money currency="RUB" [amount]="line.Amount" />
        }
        @if (line.StatusCaption) {
          <status [status]="line.Status" [caption]="line.StatusCaption | translate" />
        }
      </div>
    }
    <app-more-rows #more [total]="register.Lines.length" />
  `,
  styles: `
    :host {
      display: block;
    }

    .line {
      display: grid;
      gap: var(--space-1);
      justify-items: start;
      padding: var(--space-3) 0;
      overflow-wrap: anywhere;
      border-bottom: 1px solid var(--border);

      &:last-of-type {
        border-bottom: 0;
      }
    }

    b {
      font: var(--font-body-strong);
    }
  `,
})
export class SalaryRegisterLinesComponent {
  /**
   * Needs the full view model with `Lines` already filled in, because the template slices and
   * counts them without a check. Rows are tracked by position, so another register reuses the
   * existing elements.
   */
  @Input({ required: true }) register!: SalaryProjectHistoryItemFullViewModel;
}
