/*
 * Shows the deposit widgets: progress bars, the early termination table, the general information
 * and the requisites. Opening and closing dates are computed from the current day, so each bar
 * stays at its intended point of the term. One details view model serves both the information
 * table and the requisites, while the termination table gets its figures in the constructor.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { DepositInfoComponent } from 'corvane/products/deposits/components/deposit-info.component';
import { DepositProgressBarMobileComponent } from 'corvane/products/deposits/components/deposit-progress-bar-mobile.component';
import { DepositRequisitesComponent } from 'corvane/products/deposits/components/deposit-requisites.component';
import { DepositDetailsCustomViewModel } from 'corvane/products/deposits/details/deposit-details-custom.view-model';
import { RateStepMethod } from 'corvane/products/deposits/programs/early-termination';
import { DepositProgressBarViewModel } from 'corvane/products/deposits/view-models/deposit-progress-bar.view-model';
import { DepositTerminationViewModel } from 'corvane/products/deposits/view-models/deposit-termination.view-model';
import { TerminationTableComponent } from 'src/app.mobile/pages/cabinet/deposit/opening/termination-table.component';
import { DevStateComponent } from '../dev-state.component';

/**
 * Keeps the first ten characters of the ISO string, the date as YYYY-MM-DD. It's the UTC date,
 * which near midnight can differ from the local one.
 */
const day = (offset: number) => new Date(Date.now() + offset * 86_400_000).toISOString().slice(0, 10);

@Component({
  selector: 'deposits-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    DepositInfoComponent,
    DepositProgressBarMobileComponent,
    DepositRequisitesComponent,
    DevStateComponent,
    TerminationTableComponent,
  ],
  template: `
    <dev-state name="Срок: начало, середина, конец">
      @for (bar of bars; track bar) {
        <deposit-progress-bar [Model]="bar" />
      }
    </dev-state>
    <dev-state name="Досрочное расторжение"><app-termination-table [model]="terms" /></dev-state>
    <dev-state name="О депозите"><deposit-info [model]="deposit.DepositInfoTable" /></dev-state>
    <dev-state name="Реквизиты"><deposit-requisites [model]="deposit" [user]="owner" /></dev-state>
  `,
})
export class DepositsShowcaseComponent {
  /**
   * Every term lasts 90 days and only its position moves: 0 runs from today to day 90, 45 from 45
   * days ago to 45 days ahead, and 90 from 90 days ago to today.
   */
  protected readonly bars = [0, 45, 90].map(
    (past) => new DepositProgressBarViewModel(new DepositModel({ openDate: day(-past), closeDate: day(90 - past) })),
  );
  protected readonly terms = new DepositTerminationViewModel('RUB', 'table');
  /**
   * The dates put this deposit halfway through its term, and the long title and large balance try
   * the layout with wide content.
   */
  protected readonly deposit = new DepositDetailsCustomViewModel(
    new DepositModel({
      number: '42104810100011001020',
      title: 'Депозит с очень длинным названием, которое дал ему сам клиент банка',
      currency: 'RUB',
      balance: '123456789.01',
      interestRate: 15.2,
      openDate: day(-45),
      closeDate: day(45),
      isEarlyTermination: true,
      bankingInformation: { name: 'АО Банк «Велмора»', bic: '044525998' },
    }),
  );
  protected readonly owner = { Name: 'Общество с ограниченной ответственностью «Северный ветер»', Inn: '7707083893' };

  constructor() {
    // The view model was created with just a currency and a kind, so this call has to supply the
    // numbers; both lists hold three entries and should stay equal in length.
    this.terms.update(365, 14, 1_000_000, [1, 31, 91], [1, 50, 70], RateStepMethod.Share);
  }
}
