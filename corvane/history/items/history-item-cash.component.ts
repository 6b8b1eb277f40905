/*
 * Shows a cash order with its links, its details and the office concerned. `setModel` only
 * prepares `office$`; the async pipe in the template subscribes to it once the item is opened, and
 * that is what triggers a request. A list of closed items therefore causes no office lookups.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { catchError, defer, EMPTY, map, Observable, of } from 'rxjs';

import { AtmService } from 'corvane/atm/atm.service';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { HistoryItemExpandableComponent } from './history-item-expandable.component';
import { HistoryItemLinksComponent } from './history-item-links.component';
import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';

/** An order to withdraw cash at an office or to pay it in there. */
@Component({
  selector: 'history-item-cash',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, HistoryItemDetailTableComponent, HistoryItemExpandableComponent, HistoryItemLinksComponent, KeyValueComponent],
  template: `
    @if (Model) {
      <history-item-expandable
        [model]="Model"
        [isSigningLoading]="LoadingSigningMenuItem"
        [(isOpened)]="IsOpened"
        (menu)="loadCertificates()"
        (toAction)="toAction($event.action, $event.event)"
      >
        <history-item-links [model]="Model" (toAction)="toAction($event.action, $event.event)" />
        <history-item-detail-table [model]="Model.Details" />
        @if (IsOpened && (office$ | async); as office) {
          <app-key-value key="Офис получения" [value]="office" />
        }
      </history-item-expandable>
    }
  `,
})
export class HistoryItemCashCorporateComponent extends HistoryItemTransactionCorporateBaseComponent {
  /** An order holds the code of its office; the name is looked up when the details are opened. */
  protected office$?: Observable<string | undefined>;
  /**
   * Injected as a field, so the constructor of the base class needn't be repeated here.
   */
  private readonly _offices = inject(AtmService);

  override setModel(model?: TransactionListItemViewModel): void {
    super.setModel(model);
    const { BranchTitle, OfficeCode } = (model?.Item ?? {}) as { BranchTitle?: string; OfficeCode?: string };
    // A title in the order is used as it is, and with neither title nor code the value is empty
    // and no row is drawn. Only a code without a title leads to a lookup: OfficeCode '12' and an
    // empty BranchTitle, for example. `defer` holds the request back until the pipe subscribes,
    // and a failure ends in `EMPTY`, which merely leaves the row out. As each model gets a new
    // observable, the pipe lets go of the previous one and a late answer can't show the wrong
    // office.
    this.office$ =
      BranchTitle || !OfficeCode
        ? of(BranchTitle)
        : defer(() => this._offices.getBranchByAbsCode(OfficeCode)).pipe(
            map((office) => office?.Objname),
            catchError(() => EMPTY),
          );
  }
}
