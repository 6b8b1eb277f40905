import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';

/** A line in a form that tells which data couldn't be read, with a button to read them again. */
@Component({
  selector: 'ask-again',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [NotificationAlertComponent, TranslatePipe],
  template: `
    <kw-notification-alert type="attention" withIcon>
      {{ text | translate }}
      <button type="button" (click)="again.emit()">{{ 'Повторить' | translate }}</button>
    </kw-notification-alert>
  `,
  styles: `
    button {
      display: block;
      min-height: var(--touch-target);
      padding: 0;
      color: var(--link);
      background: none;
    }
  `,
})
export class AskAgainComponent {
  @Input({ required: true }) text!: string;
  @Output() readonly again = new EventEmitter<void>();
}
