/*
 * Shows the turnovers of one account for the current month. The reading asks HistoryService for
 * the statements, wraps them in an operation list and hands this to the base class as a
 * transaction; the template then takes income and outcome from Flow.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { OperationListModel } from 'corvane/history/data/operation-list.model';
import { HistoryService } from 'corvane/history/history.service';
import { HistoryCashFlowBaseComponent } from 'corvane/history/widgets/history-cash-flow-base.component';
import { ProductTransactionCorporateViewModel } from 'corvane/history/widgets/product-transaction-corporate.view-model';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';

/** Money in and out of an account this month. */
@Component({
  selector: 'app-cash-flow',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DatePipe, KeyValueComponent, LoadStateComponent, TranslatePipe],
  template: `
    <h2>{{ 'Обороты' | translate }}</h2>
    <p>{{ period.From | date: 'dd.MM.yyyy' }} - {{ period.To | date: 'dd.MM.yyyy' }}</p>
    <kw-load-state failedText="Не удалось узнать обороты" [of]="reading" [empty]="!Flow">
      <app-key-value key="Поступления" [value]="Flow?.Income?.Amount" [currency]="account.Currency" />
      <app-key-value key="Списания" [value]="Flow?.Outcome?.Amount" [currency]="account.Currency" />
    </kw-load-state>
  `,
})
export class AccountCashFlowComponent extends HistoryCashFlowBaseComponent implements OnInit {
  @Input({ required: true }) account!: AccountModel;

  /** Asks only for the statement's head, which has the turnovers: there may be thousands of lines. */
  readonly reading = new Reading(
    () => this._history.getStatementsForProducts([this.account], this.period, false, false, { only_stmnt: 1 }),
    {
      // The list of operations stays empty, as the statements alone carry the turnovers. The same
      // single account fills both account arguments.
      show: (statements) => {
        const operations = new OperationListModel(this.period);
        operations.setItems([], statements, [this.account], [this.account]);
        // Drops the turnovers of an earlier reading before the new transaction is set. While Flow
        // is undefined, the template counts as empty.
        this.Flow = undefined;
        this.transaction = new ProductTransactionCorporateViewModel(this.account, operations);
      },
    },
  );
  /**
   * Declared after the reading that uses it, which works because the reading's functions look it
   * up when they run. The request and the dates under the heading share this one range.
   */
  protected readonly period = DateRangeModel.getCurrentFullMonth();

  constructor(private readonly _history: HistoryService) {
    super();
  }

  /**
   * Inputs aren't bound yet in the constructor, and the request needs the account, so the reading
   * starts here.
   */
  ngOnInit(): void {
    this.reading.read();
  }
}
