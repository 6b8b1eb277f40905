import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import type { HistoryGroupTotalViewModel } from 'corvane/history/groups/history-group-total.view-model';
import type { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';

/** How many documents are chosen, and the way to send them all to the bank. */
@Component({
  selector: 'history-group-total-panel',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (model && model.CountLength > 0) {
      <button type="button" class="total-panel__reset" (click)="onResetSelected.emit()">
        {{ 'Выбрано документов:' | translate }} {{ model.CountLength }}
      </button>
      @for (action of actions; track action.Value) {
        <button type="button" class="total-panel__action {{ action.Value }}" (click)="toAction(action.Value!, $event)">
          {{ action.Title | translate }}
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
      justify-content: space-between;
    }

    button {
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class HistoryGroupTotalPanelComponent {
  @Input() model?: HistoryGroupTotalViewModel | null;
  /** The choice has come to its end. */
  @Output() readonly onResetSelected = new EventEmitter<void>();

  constructor(private readonly _documents: ITemplateRouteResolver) {}

  protected get actions(): HistoryItemActionViewModel[] {
    return (this.model?.Actions ?? []).filter(({ Value }) => Value === DocumentActions.sign_and_send);
  }

  toAction(action: string, event: Event): void {
    event.stopPropagation();
    if (action !== DocumentActions.sign_and_send || !this.model) return;
    this._documents.signAndSend(this.model.getIdentities()).subscribe((outcome) => outcome !== 'cancelled' && this.onResetSelected.emit());
  }
}
