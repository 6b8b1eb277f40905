/*
 * Gives list components their paging and refreshing: a PagedList loads pages through the service,
 * and each signal on changed$ opens it anew. Components that extend it show RegularStatementsList
 * and call loadMore for further pages.
 */
import { Directive, OnDestroy, OnInit } from '@angular/core';
import { Subject, takeUntil } from 'rxjs';

import { PagedList } from 'corvane/core/lists/paged-list';
import { HistoryRegularStatementModel } from './history-regular-statement.model';
import { HistoryRegularStatementFormManagerService } from './history-regular-statement-form-manager.service';
import { HistoryRegularStatementsService } from './history-regular-statements.service';

/** The list of regular statements, which is read again when one of them changes. */
@Directive()
export class RegularStatementBaseComponent implements OnInit, OnDestroy {
  readonly Model: PagedList<HistoryRegularStatementModel>;

  private readonly _destroyed = new Subject<void>();

  constructor(
    protected readonly _formManager: HistoryRegularStatementFormManagerService,
    protected readonly _statements: HistoryRegularStatementsService,
  ) {
    this.Model = new PagedList<HistoryRegularStatementModel>({
      // The list has no filter, so that argument is ignored.
      load: (_filter, page) => this._statements.getList(page),
      idOf: ({ Id }) => Id,
    });
  }

  get RegularStatementsList(): HistoryRegularStatementModel[] {
    return this.Model.Items;
  }

  ngOnInit(): void {
    // The first read is started by hand, because changed$ is a plain Subject and emits nothing on
    // subscription.
    this.updateList();
    this._statements.changed$.pipe(takeUntil(this._destroyed)).subscribe(() => this.updateList());
  }

  ngOnDestroy(): void {
    // Ends the subscription before the list is cleared, so a late signal can't open it again.
    this._destroyed.next();
    this.Model.clear();
  }

  updateList(): void {
    this.Model.open();
  }

  loadMore(): void {
    this.Model.loadMore();
  }
}
