/*
 * Counts the documents to sign and the declined ones, and shows a button for each of the two
 * groups. The view model holds the counts, which change when checkSigned is called with a list;
 * the component reads them and emits the code of the clicked button.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';

export class HistoryNotificationViewModel {
  /**
   * Value is the code that a click emits. The template also compares it with 'decline' to choose
   * the count, so a further entry with another code would show NoSigned.
   */
  readonly StatusType = [
    { Name: 'На подпись', Value: 'not_signed', IsActive: false },
    { Name: 'Отклоненные', Value: 'decline', IsActive: false },
  ];
  NoSigned = 0;
  Decline = 0;

  /**
   * Both counts are computed anew from the given list, so null or an empty list resets them to 0,
   * and the template then hides the number. An item that meets both conditions is counted in both.
   */
  checkSigned(items?: Pick<HistoryItemViewModel, 'ForSign' | 'Status'>[] | null): void {
    this.NoSigned = (items ?? []).filter(({ ForSign }) => ForSign).length;
    this.Decline = (items ?? []).filter(({ Status }) => Status === DocumentStatuses.decline).length;
  }
}

/** The numbers of documents that wait for the user's signature and of those that the bank has declined. */
@Component({
  selector: 'history-notification',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @for (status of Model.StatusType; track status.Value) {
      @let count = status.Value === 'decline' ? Model.Decline : Model.NoSigned;
      <button type="button" (click)="toAction(status.Value)">
        {{ status.Name | translate }}
        @if (count) {
          <b>{{ count }}</b>
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-4);
    }

    button {
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class HistoryNotificationComponent {
  @Input() Model = new HistoryNotificationViewModel();
  /** Emits the code of the tab that the user wants to open. */
  @Output() readonly choose = new EventEmitter<string>();

  toAction(status: string): void {
    this.choose.emit(status);
  }
}
