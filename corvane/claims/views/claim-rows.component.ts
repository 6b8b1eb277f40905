import { ChangeDetectionStrategy, Component, Directive, Input } from '@angular/core';

import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { DetailRow, toDetailRows } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';

/** The rows of a claim: captions with their values. */
@Component({
  selector: 'claim-rows',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemDetailTableComponent],
  template: `<history-item-detail-table [model]="table" />`,
})
export class ClaimRowsComponent {
  protected table: HistoryItemDetailRowViewModel[] = [];

  @Input({ required: true }) set rows(rows: DetailRow[]) {
    this.table = [new HistoryItemDetailRowViewModel({ type: HistoryItemDetailTypes.Table, body: toDetailRows(rows) })];
  }
}

/** Base of the views for single kinds of claims. The subclass returns the rows and draws them with `<claim-rows [rows]="rows" />`. */
@Directive()
export abstract class ClaimView<TClaim> {
  rows: DetailRow[] = [];

  @Input({ required: true }) set claim(claim: TClaim) {
    this.rows = this.describe(claim);
  }

  protected abstract describe(claim: TClaim): DetailRow[];
}
