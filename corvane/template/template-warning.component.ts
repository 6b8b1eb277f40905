import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { TemplateDescriptionViewModel } from './template-description.view-model';

/** Stands above a form that was filled from a template, and says why the bank no longer accepts its payment unchanged. */
@Component({
  selector: 'template-warning',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [NotificationAlertComponent, TranslatePipe],
  template: `
    @if (!template.IsValid) {
      <kw-notification-alert type="attention" withIcon>{{
        template.ErrorMessage || 'Этот платёж больше нельзя провести. Измените шаблон' | translate
      }}</kw-notification-alert>
    }
  `,
  styles: `
    kw-notification-alert {
      display: block;
      margin-bottom: var(--space-4);
    }
  `,
})
export class TemplateWarningComponent {
  @Input({ required: true }) template!: TemplateDescriptionViewModel;
}
