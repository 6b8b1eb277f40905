import { ChangeDetectionStrategy, Component } from '@angular/core';

import { AlertIconComponent } from './alert-icon.component';
import { Alert } from './styled-alert';

/** A notice inside a page, such as why a document was declined or what a payment costs. */
@Component({
  selector: 'kw-notification-alert',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AlertIconComponent],
  template: `
    <div class="alert {{ Type.CssClass }}" [class.alert_inversion]="inversion" [class.alert_pointer]="withPointer">
      @if (withIcon) {
        <alert-icon [type]="Type.Name" />
      }
      <div class="alert__text"><ng-content /></div>
    </div>
  `,
  styleUrl: './alert.scss',
})
export class NotificationAlertComponent extends Alert {}
