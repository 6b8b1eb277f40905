/*
 * Draws the notice that the base class works out. Nothing is rendered until `initialize` has
 * filled `CurrentNotification`, and both texts go through the translation pipe.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { HistoryPrintModalNotificationsBaseComponent } from './history-print-modal-notifications-base.component';

/**
 * The notice's `iconClass` is used directly as a CSS class, so the selectors must match its
 * values; `success` has no rule and keeps the accent colour of `i`. The inherited fields are plain
 * properties, not signals, so changing them notifies nobody.
 */
@Component({
  selector: 'history-print-modal-notifications',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (CurrentNotification; as notice) {
      <i [class]="notice.iconClass" aria-hidden="true"></i>
      <div>
        <b>{{ notice.title | translate }}</b>
        <p>{{ notice.subTitle | translate }}</p>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: flex-start;
      padding: var(--space-4);
    }

    i {
      flex: none;
      width: 12px;
      height: 12px;
      margin-top: 6px;
      background: var(--accent);
      border-radius: var(--radius-round);
    }

    .waiting {
      background: var(--amber);
    }

    .error {
      background: var(--danger);
    }

    p {
      overflow-wrap: anywhere;
    }
  `,
})
export class HistoryPrintModalNotificationsWebComponent extends HistoryPrintModalNotificationsBaseComponent {}
