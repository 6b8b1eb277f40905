import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ValidationMessagesComponent } from 'corvane/form-controls/components/messages/validation-messages.component';
import { ChangePasswordFormViewModel } from 'corvane/security/password/change-password-form.view-model';

/** The rules for a new password, shown under its field. Each is ticked when the password meets it. */
@Component({
  selector: 'kw-password-validation',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe, ValidationMessagesComponent],
  templateUrl: './password-validation.component.html',
  styleUrl: './password-validation.component.scss',
})
export class PasswordValidationComponent {
  @Input() model?: ChangePasswordFormViewModel;
}
