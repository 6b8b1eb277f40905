import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { OperationListModel } from 'corvane/history/data/operation-list.model';
import { HistoryService } from 'corvane/history/history.service';
import { HistoryCashFlowBaseComponent } from 'corvane/history/widgets/history-cash-flow-base.component';
import { ProductTransactionCorporateViewModel } from 'corvane/history/widgets/product-transaction-corporate.view-model';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';

/** What has come to an account this month, and what has left it. */
@Component({
  selector: 'app-cash-flow',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DatePipe, KeyValueComponent, LoadStateComponent, TranslatePipe],
  template: `
    <h2>{{ 'Обороты' | translate }}</h2>
    <p>{{ period.From | date: 'dd.MM.yyyy' }} - {{ period.To | date: 'dd.MM.yyyy' }}</p>
    <kw-load-state failedText="Не удалось узнать обороты" [loading]="!Flow" [failed]="hasFailed" (retry)="read()">
      <app-key-value key="Поступления" [value]="Flow?.Income?.Amount" [currency]="account.Currency" />
      <app-key-value key="Списания" [value]="Flow?.Outcome?.Amount" [currency]="account.Currency" />
    </kw-load-state>
  `,
})
export class AccountCashFlowComponent extends HistoryCashFlowBaseComponent implements OnInit, OnDestroy {
  @Input({ required: true }) account!: AccountModel;
  hasFailed = false;

  protected readonly period = DateRangeModel.getCurrentFullMonth();
  private _reading?: Subscription;

  constructor(private readonly _history: HistoryService) {
    super();
  }

  ngOnInit(): void {
    this.read();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  read(): void {
    const { account } = this;
    this.hasFailed = false;
    this._reading = this._history.getStatementsForProducts([account], this.period).subscribe({
      next: (statements) => {
        const operations = new OperationListModel(this.period);
        operations.setItems([], statements, [account], [account]);
        this.transaction = new ProductTransactionCorporateViewModel(account, operations);
      },
      error: () => (this.hasFailed = true),
    });
  }
}
