import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { WarningConfirmationBaseComponent } from './warning-confirmation-base.component';

/** Shows the bank's warnings about an operation; the user decides whether to go on. */
@Component({
  selector: 'warning-confirmation',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, NotificationAlertComponent, TranslatePipe],
  template: `
    <h2>{{ 'Обратите внимание' | translate }}</h2>
    @for (message of messages; track $index) {
      <kw-notification-alert type="attention" withIcon [class.is-last]="$last">{{ message }}</kw-notification-alert>
    }
    <div class="buttons">
      <app-custom-button (click)="submit.next(undefined)">{{ 'Продолжить' | translate }}</app-custom-button>
      <app-custom-button type="link" (click)="cancel.next(undefined)">{{ 'Отмена' | translate }}</app-custom-button>
    </div>
  `,
  styleUrl: './confirmation.scss',
})
export class WarningConfirmationComponent extends WarningConfirmationBaseComponent {}
