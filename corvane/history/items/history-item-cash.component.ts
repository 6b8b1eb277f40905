import { ChangeDetectionStrategy, Component } from '@angular/core';

import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { HistoryItemExpandableComponent } from './history-item-expandable.component';
import { HistoryItemLinksComponent } from './history-item-links.component';
import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';

/** An order to withdraw cash at an office or to pay it in there. */
@Component({
  selector: 'history-item-cash',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemDetailTableComponent, HistoryItemExpandableComponent, HistoryItemLinksComponent, KeyValueComponent],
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
        @if (office) {
          <app-key-value key="Офис получения" [value]="office" />
        }
      </history-item-expandable>
    }
  `,
})
export class HistoryItemCashCorporateComponent extends HistoryItemTransactionCorporateBaseComponent {
  protected get office(): string | undefined {
    return (this.Model?.Item as { BranchTitle?: string } | undefined)?.BranchTitle;
  }
}
