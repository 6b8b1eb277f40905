/*
 * Shows the fields for the current, the new and the repeated password, all bound to the form of a
 * model that the parent passes in. Nothing is rendered until that model exists and is initialized.
 * The new password's field hides its own message, as the list of rules below it tells what is
 * missing. The paragraph about a mismatch stays in the page and is hidden by its class, with its
 * text empty while the passwords are equal.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { PasswordValidationComponent } from 'corvane/security/login/password-validation.component';
import { ChangePasswordFormViewModel } from './change-password-form.view-model';

/** The fields for a new password; the parent sends the form. */
@Component({
  selector: 'password-expired-corporate-mobile',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PasswordValidationComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    @if (model?.Initialized && model; as model) {
      <text-control [model]="model.ControlsMap['OldPassword']" [form]="model.Form" [options]="{ label: 'Текущий пароль' | translate }" />
      <text-control
        [model]="model.ControlsMap['NewPassword']"
        [form]="model.Form"
        [options]="{ label: 'Новый пароль' | translate, showMessage: false }"
      />
      <kw-password-validation [model]="model" />
      <text-control
        [model]="model.ControlsMap['RepeatNewPassword']"
        [form]="model.Form"
        [options]="{ label: 'Повторите новый пароль' | translate }"
      />
      <p class="mismatch" role="alert" [class.is-shown]="!model.EqualPasswords">
        {{ model.EqualPasswords ? '' : ('Пароли не совпадают' | translate) }}
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    .mismatch {
      margin-top: calc(-1 * var(--space-3));
      font: var(--font-small);
      color: var(--danger);

      &:not(.is-shown) {
        display: none;
      }
    }
  `,
})
export class PasswordExpiredCorporateMobileComponent {
  /**
   * Undefined while the parent is still loading it. The component sends nothing itself and changes
   * the model just through its controls.
   */
  @Input() model?: ChangePasswordFormViewModel;
}
