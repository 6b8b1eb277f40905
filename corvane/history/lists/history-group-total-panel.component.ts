/*
 * Shows a bar for the current selection and signs the selected documents in one run. The selection
 * lives in the parent: the model comes in, and the bar can only ask for it to be cleared, on a
 * click on the count or through the callback given to the signing service. That service is
 * provided here, so each panel has its own instance. With no model or a count of zero, the host is
 * hidden as well, as its padding and shadow would otherwise remain.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';

import { BudgetSigningService } from 'corvane/document/budget-signing/budget-signing.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { HistoryGroupTotalViewModel } from 'corvane/history/groups/history-group-total.view-model';
import type { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';

/** The number of selected documents, with a button that signs and sends them all. */
@Component({
  selector: 'history-group-total-panel',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TranslatePipe],
  providers: [BudgetSigningService],
  template: `
    @if (model && model.CountLength > 0) {
      <button type="button" class="total-panel__reset" (click)="onResetSelected.emit()">
        {{ 'Выбрано документов:' | translate }} {{ model.CountLength }}
      </button>
      @for (action of actions; track action.Value) {
        <app-custom-button class="total-panel__action {{ action.Value }}" [loading]="isActing" (click)="toAction(action.Value!, $event)">
          {{ action.Title | translate }}{{ describeShare(model.offering(action.Value).length) }}
        </app-custom-button>
      }
    }
  `,
  styles: `
    :host {
      position: sticky;
      bottom: 0;
      display: flex;
      gap: var(--space-4);
      align-items: center;
      justify-content: space-between;
      padding: var(--space-3) var(--space-4);
      margin-top: var(--space-3);
      background: var(--surface);
      border-radius: var(--radius-l);
      box-shadow: var(--shadow-2);
    }

    :host(.is-empty) {
      display: none;
    }

    .total-panel__reset {
      min-height: var(--touch-target);
      font: var(--font-small);
      color: var(--link);
      text-align: start;
    }
  `,
  host: { '[class.is-empty]': '!model?.CountLength' },
})
export class HistoryGroupTotalPanelComponent {
  @Input() model?: HistoryGroupTotalViewModel | null;
  /** Emits when the selection should be cleared. */
  @Output() readonly onResetSelected = new EventEmitter<void>();

  /**
   * Drives the loading state of the button from the start of a run until its stream ends.
   */
  protected isActing = false;

  constructor(private readonly _signing: BudgetSigningService) {}

  /**
   * Only signing with sending gets a button, whatever else the group's model offers; `toAction`
   * refuses other actions too, so a new button needs a change in both places.
   */
  protected get actions(): HistoryItemActionViewModel[] {
    return (this.model?.Actions ?? []).filter(({ Value }) => Value === DocumentActions.sign_and_send);
  }

  /** The number of documents to which the button applies; empty if these are all that are selected. */
  protected describeShare(count: number): string {
    // With 5 selected and 3 that can be signed the button ends in " (3)"; with all 5 it has no
    // number.
    return count === this.model?.CountLength ? '' : ` (${count})`;
  }

  /**
   * Passes on the documents that offer the action, which may be fewer than the selected ones.
   */
  toAction(action: string, event: Event): void {
    event.stopPropagation();
    if (action !== DocumentActions.sign_and_send || !this.model) return;
    // Set before the stream starts: if the stream ended at once, setting it afterwards would leave
    // the button loading.
    this.isActing = true;
    this._signing
      .run('signAndSend', this.model.offering(action), () => this.onResetSelected.emit())
      .pipe(finalize(() => (this.isActing = false)))
      .subscribe({ error: () => undefined });
  }
}
