/*
 * Puts the description and the links for common actions above the details of the shared item view.
 * Both children report to the same `toAction` of the base class: the view emits a plain action,
 * the links an action with its DOM event, which the base then stops.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { HistoryItemLinksComponent, linkedActions } from './history-item-links.component';
import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';
import { HistoryItemViewComponent } from './history-item-view.component';

/** A payment in a foreign currency. */
@Component({
  selector: 'history-item-payment-curr',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemLinksComponent, HistoryItemViewComponent],
  template: `
    @if (Model) {
      <history-item-view
        [model]="Model"
        [loading]="IsActing"
        [showDetails]="showDetails"
        [ownActions]="linkedActions"
        (toAction)="toAction($event)"
      >
        <div aboveDetails>
          <p>{{ Model.Description }}</p>
          <history-item-links [model]="Model" (toAction)="toAction($event.action, $event.event)" />
        </div>
      </history-item-view>
    }
  `,
})
export class HistoryItemPaymentCurrCorporateComponent extends HistoryItemTransactionCorporateBaseComponent {
  /**
   * Given to the view as `ownActions`, so that an action shown as a link is not offered again as a
   * button.
   */
  protected readonly linkedActions = linkedActions;
}
