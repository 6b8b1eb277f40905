import { ChangeDetectionStrategy, Component } from '@angular/core';

import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';
import { HistoryItemViewComponent } from './history-item-view.component';

/** Any document but a claim. A kind that looks different gets a component of its own here. */
@Component({
  selector: 'history-item-document-factory',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemViewComponent],
  template: `
    @if (Model) {
      <history-item-view [model]="Model" [showDetails]="showDetails" (toAction)="toAction($event)" />
    }
  `,
})
export class HistoryItemDocumentFactoryComponent extends HistoryItemTransactionCorporateBaseComponent {}
