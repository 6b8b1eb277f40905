/*
 * Draws a heading and a box of rows for each day, and sends each row to one of two factories:
 * claims, marked by `IsOrder`, to one, and everything else, including items without an inner
 * `Model`, to the other. A group that is not visible or has no items is left out whole, heading
 * included, and its block is animated as it comes and goes. The class keeps no state, so filtering
 * is done by changing the groups.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import type { TransactionGroupViewModel } from 'corvane/history/groups/transaction-group.view-model';
import { HistoryItemDocumentFactoryComponent } from 'corvane/history/items/history-item-document-factory.component';
import { HistoryItemOrderFactoryComponent } from 'corvane/history/items/history-item-order-factory.component';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MonthInTextPipe } from 'corvane/shared/pipes/month-in-text.pipe';

/** The operations of a history, grouped by day. */
@Component({
  selector: 'history-group',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, HistoryItemDocumentFactoryComponent, HistoryItemOrderFactoryComponent, MonthInTextPipe],
  animations: [getSoftHeightAnimation()],
  template: `
    @for (group of groups; track group.DateRange.To?.getTime()) {
      @if (group.Visible && group.Items.length) {
        <div @SoftHeightAnimation>
          <h2>{{ group.Title | monthInText }}</h2>
          <app-container-with-shadow>
            @for (item of itemsOf(group); track item) {
              @if (item.Model?.IsOrder) {
                <history-item-order-factory [model]="item" />
              } @else {
                <history-item-document-factory [model]="item" />
              }
            }
          </app-container-with-shadow>
        </div>
      }
    }
  `,
  styles: `
    h2::first-letter {
      text-transform: uppercase;
    }

    h2 {
      padding: var(--space-4) 0 var(--space-2);
      font: var(--font-small);
      font-weight: 600;
      color: var(--text-muted);
    }

    app-container-with-shadow {
      padding-block: var(--space-1);
    }

    app-container-with-shadow > * {
      display: block;
    }

    app-container-with-shadow > * + * {
      border-top: 1px solid var(--border);
    }
  `,
})
export class HistoryGroupComponent {
  /**
   * Groups are tracked by the end of their date range, so two groups should not share one. Rows
   * are tracked by object: a reload that brings new objects for the same operations creates their
   * components anew, and an opened row is closed again.
   */
  @Input() groups: TransactionGroupViewModel[] = [];

  /**
   * Changes the type for the template and nothing else: the same array is returned, without a copy
   * or a check of its items.
   */
  protected itemsOf({ Items }: TransactionGroupViewModel): TransactionListItemViewModel[] {
    return Items as TransactionListItemViewModel[];
  }
}
