/*
 * Keeps a paged list of requested statements in step with a period, a status and an optional
 * account. The first display and each choice of a period or status end in load(), which opens the
 * list anew with the current filter, while loadMore() extends it. newDay$ triggers load() as well,
 * as long as the user has not chosen a period. Until then load() also works out the usual period
 * again, so it moves along with the calendar.
 */
import { Directive, Input, OnDestroy, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { PagedList } from 'corvane/core/lists/paged-list';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { newDay$ } from 'corvane/core/utils/bank-day';
import type { HistoryAccountStatementsItemModel } from 'corvane/statement/account-numbers/history-account-statements-item.model';
import {
  HistoryPrintAccountNumbersService,
  RequestedStatementsFilter,
} from 'corvane/statement/requested/history-print-account-numbers.service';
import {
  HistoryPrintAccountStatementsManagerService,
  StatementStatusChoice,
} from 'corvane/statement/requested/history-print-account-statements-manager.service';
import { StatementPrintService } from 'corvane/statement/statement-print.service';

/**
 * A function, so the period is worked out from the current date on each call and not once when the
 * module loads.
 */
const getUsualPeriod = () => DateRangeModel.getLastCountMonths(3);

/** The requested statements, filtered by period and status. */
@Directive()
export class StatementHistoryBaseComponent implements OnInit, OnDestroy {
  /** If set, only statements of this account are shown. */
  @Input() accountId?: string;

  readonly Model: PagedList<HistoryAccountStatementsItemModel, RequestedStatementsFilter>;
  readonly statuses: StatementStatusChoice[];
  selectedPeriod = getUsualPeriod();
  private _isPeriodChosen = false;

  constructor(
    manager: HistoryPrintAccountStatementsManagerService,
    protected readonly _statements: HistoryPrintAccountNumbersService,
    protected readonly _print: StatementPrintService,
  ) {
    // Without an argument takeUntilDestroyed() needs an injection context, so this subscription
    // has to be made in the constructor.
    newDay$.pipe(takeUntilDestroyed()).subscribe(() => this._isPeriodChosen || this.load());
    this.Model = manager.createList();
    this.statuses = manager.createStatuses();
  }

  /** Rows without an id are left out, as they can't be requested from the bank. */
  get AccountStatementsList(): HistoryAccountStatementsItemModel[] {
    return this.Model.Items.filter(({ Id }) => Id);
  }

  get isFiltered(): boolean {
    return !this.statuses[0].isActive;
  }

  ngOnInit(): void {
    // The first load waits for ngOnInit, as the accountId input has no value yet in the
    // constructor.
    this.load();
  }

  ngOnDestroy(): void {
    this.Model.clear();
  }

  selectPeriod(period: DateRangeModel): void {
    // Compares object identity: getting back the very period already shown does not count as a
    // choice. Once true, the flag stays true.
    this._isPeriodChosen ||= period !== this.selectedPeriod;
    this.selectedPeriod = period;
    this.load();
  }

  selectStatus(status: StatementStatusChoice): void {
    for (const one of this.statuses) one.isActive = one === status;
    this.closeFilter();
    this.load();
  }

  closeFilter(): void {
    this._print.isOpenFilterHistoryModal$.next(false);
  }

  loadMore(): void {
    this.Model.loadMore();
  }

  protected load(): void {
    if (!this._isPeriodChosen) this.selectedPeriod = getUsualPeriod();
    // An active choice without a Value adds nothing, so after selectStatus() the array has one
    // entry or none.
    const statuses = this.statuses.flatMap(({ isActive, Value }) => (isActive && Value ? [Value] : []));
    this.Model.open({ period: this.selectedPeriod, statuses, accountId: this.accountId });
  }
}
