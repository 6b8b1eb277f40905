/*
 * Shows the terms of an approved credit as a column of optional rows. Each row is drawn if its
 * input is truthy, so an undefined term and a zero alike leave no trace, caption included. The
 * sums share one currency, while durations go through a pipe that is told the unit, month or day.
 * The component holds no state beyond its inputs.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { toPercent } from 'corvane/core/utils/number.utils';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CountUnitsPipe } from 'corvane/shared/pipes/count-units.pipe';

/** The terms of a credit that the bank has approved. */
@Component({
  selector: 'approved-credit-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CountUnitsPipe, KeyValueComponent, MoneyComponent, TranslatePipe],
  template: `
    @if (requestedAmount) {
      <p class="caption">{{ 'Сумма' | translate }}</p>
      <p class="total"><kw-money [amount]="requestedAmount" [currency]="loanCurrency" /></p>
    }
    @if (loanTerm) {
      <app-key-value key="Срок">{{ loanTerm | countUnits: 'month' }}</app-key-value>
    }
    @if (interestRate) {
      <app-key-value key="Процентная ставка годовых">
        {{ toPercent(interestRate) }}
        <small>{{
          'Процентная ставка рассчитывается на дату публикации предложения и может быть пересчитана на дату его активации' | translate
        }}</small>
      </app-key-value>
    }
    @if (commission) {
      <app-key-value key="Сумма комиссии">
        <kw-money [amount]="commission" [currency]="loanCurrency" />
        @if (pricedAmount) {
          <small>{{ 'За кредит в' | translate }} <kw-money [amount]="pricedAmount" [currency]="loanCurrency" /></small>
        }
        <small>{{
          'Комиссия составляет 1% от суммы кредита. Точная сумма появится перед подписанием оферты. Комиссия спишется после подписания оферты'
            | translate
        }}</small>
      </app-key-value>
    }
    @if (maxTranchePeriod) {
      <app-key-value key="Срок транша">{{ maxTranchePeriod | countUnits: 'day' }}</app-key-value>
    }
  `,
  styles: `
    .caption {
      font: var(--font-small);
      color: var(--text-muted);
    }

    .total {
      font: var(--font-display);
      overflow-wrap: anywhere;
    }
  `,
})
export class ApprovedCreditInfoComponent {
  @Input() requestedAmount?: number;
  /**
   * Used for the requested sum, the commission and the sum it is priced for. The default holds
   * while the parent binds nothing; binding undefined explicitly would replace it.
   */
  @Input() loanCurrency = 'RUB';
  /** In months. */
  @Input() loanTerm?: number;
  @Input() interestRate?: number;
  /**
   * The 1% in the note under this row is fixed text, not derived from this value. Without a
   * commission the row is gone, and `pricedAmount` with it, as that is nested inside.
   */
  @Input() commission?: number;
  /** The sum that the commission is for, where the credit's own isn't decided yet. */
  @Input() pricedAmount?: number;
  /** In days. */
  @Input() maxTranchePeriod?: number;

  /**
   * A template reaches members of its class, not imports of the module, hence this field.
   */
  protected readonly toPercent = toPercent;
}
