/*
 * Offers a fixed set of actions as links, reduced to those found in the model's `Actions`. A click
 * emits the link's action with its DOM event, and the parent has to carry it out. The parent
 * should also hide the buttons named in `linkedActions`, or the same action appears twice.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';

/**
 * What a link needs and what it emits can differ: repeating needs `copy` among the model's actions
 * but emits `create`, which the base item turns back into `copy` when it runs the action.
 */
const links = [
  { action: DocumentActions.create, allowedBy: DocumentActions.copy, title: 'Повторить операцию' },
  { action: DocumentActions.print, allowedBy: DocumentActions.print, title: 'Распечатать' },
  { action: DocumentActions.request_cancel, allowedBy: DocumentActions.request_cancel, title: 'Отменить операцию' },
];

/** Actions that are shown as links here, and therefore not as buttons. */
export const linkedActions = links.map(({ allowedBy }) => allowedBy);

/** The most common actions on an operation, above its details, if the bank allows them. */
@Component({
  selector: 'history-item-links',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @for (link of allowed; track link.action) {
      <button type="button" (click)="toAction.emit({ action: link.action, event: $event })">{{ link.title | translate }}</button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-4);
    }

    button {
      min-height: var(--touch-target);
      font: var(--font-small);
      font-weight: 600;
      color: var(--link);
    }
  `,
})
export class HistoryItemLinksComponent {
  @Input({ required: true }) model!: TransactionListItemViewModel;
  @Output() readonly toAction = new EventEmitter<{ action: string; event: Event }>();

  /**
   * The order is that of `links`, not of the model: with `print` and `copy` in `Actions`, the link
   * to repeat still comes first.
   */
  protected get allowed(): typeof links {
    return links.filter(({ allowedBy }) => this.model.Actions.some(({ Action }) => Action === allowedBy));
  }
}
