/*
 * Draws one letter as a button, so the whole card reacts to a click and can be reached by
 * keyboard. The texts arrive ready from the view model, and the template decides only whether the
 * attachment line appears.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

import { MailNotificationViewModel } from 'corvane/other-front-ends/mail/mail-notification.view-model';

/** A letter as a card among other news. On a phone, letters are shown only in their list. */
@Component({
  selector: 'mail-notification',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: `
    <button type="button" (click)="open.emit()">
      <small>{{ mail.Date }}</small>
      <b>{{ mail.Title }}</b>
      <span>{{ mail.Message }}</span>
      @if (mail.AttachmentsExist) {
        <small>{{ mail.AttachmentsCount }}</small>
      }
    </button>
  `,
  styles: `
    button {
      display: grid;
      gap: var(--space-1);
      width: 100%;
      padding: var(--space-4);
      color: var(--text);
      overflow-wrap: anywhere;
      text-align: start;
      background: var(--surface);
      border-radius: var(--radius-l);
    }

    small {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class MailNotificationComponent {
  @Input({ required: true }) mail!: MailNotificationViewModel;
  /**
   * Carries no value: the parent that bound `mail` has to know which letter to open.
   */
  @Output() readonly open = new EventEmitter<void>();
}
