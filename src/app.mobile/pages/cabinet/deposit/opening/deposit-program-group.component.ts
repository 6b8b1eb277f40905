/*
 * Shows one group of programs as a card and reports a click on it to the parent. The card sums up
 * a group in its best rate and lowest amount, and puts "up to" or "from" before them only when the
 * programs differ in that figure. The pipes format the name, the rate and the ways of paying
 * interest.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DepositProgramGroup } from 'corvane/products/deposits/programs/deposit-program-group';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DepositGroupNamePipe, DepositPercentPaymentTypesPipe, DepositRatePipe } from './deposit.pipes';

/** A deposit in the list of those that can be opened. */
@Component({
  selector: 'deposit-program-group',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    DepositGroupNamePipe,
    DepositPercentPaymentTypesPipe,
    DepositRatePipe,
    MoneyComponent,
    TranslatePipe,
  ],
  template: `
    <app-container-with-arrow (click)="select.emit(programGroup)">
      <h3>{{ programGroup.name | depositGroupName }}</h3>
      <p class="terms">
        <b>
          @if (programGroup.hasSeveralRates) {
            {{ 'до::rate' | translate }}
          }
          {{ programGroup.maxRate | depositRate }} {{ 'годовых' | translate }}
        </b>
        <span>
          @if (programGroup.hasSeveralAmounts) {
            {{ 'от::amount' | translate }}
          }
          <kw-money cutValue [amount]="programGroup.minAmount" [currency]="programGroup.curIsoCode" />
        </span>
      </p>
      <p class="payment">{{ 'Проценты' | translate }}: {{ programGroup.percentPaymentTypes | depositPercentPaymentTypes }}</p>
    </app-container-with-arrow>
  `,
  styles: `
    h3 {
      overflow-wrap: anywhere;
    }

    .terms {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-3);
      justify-content: space-between;
    }

    b {
      color: var(--accent-dark);
    }

    .payment {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class DepositProgramGroupComponent {
  /**
   * Required, as the template reads it without a check for undefined. The list may give a group
   * reduced to the programs that fit the filter, and the rate and amount shown are then those of
   * the reduced group.
   */
  @Input({ required: true }) programGroup!: DepositProgramGroup;
  /**
   * Emits the same object that came in, so the parent can take the code and key from it.
   */
  @Output() readonly select = new EventEmitter<DepositProgramGroup>();
}
