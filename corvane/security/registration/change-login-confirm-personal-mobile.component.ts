/*
 * Shows the new login, the attempts left and the form for the code, all taken from the inherited
 * Model. The type code KSK selects the form for the key, and every other type gets the one for
 * messages. Nothing is sent from here: what the user does in the inner forms is passed to the
 * parent as events.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ConfirmationBaseComponent } from 'corvane/security/confirmation/confirmation-base.component';
import { KskFormMobileComponent } from 'corvane/security/forms/ksk-form-mobile.component';
import { SmsFormMobileComponent } from 'corvane/security/forms/sms-form-mobile.component';

/** Confirms a new login with a one-time key or with a code from a message. */
@Component({
  selector: 'kw-change-login-confirm',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KskFormMobileComponent, SmsFormMobileComponent, TranslatePipe],
  template: `
    @if (Model?.RequisitesResult; as requisites) {
      <h2>{{ requisites.Title || 'Реквизиты платежа' | translate }}</h2>
      @if (requisites.Login) {
        <dl>
          <dt>{{ 'Новый логин' | translate }}</dt>
          <dd>{{ requisites.Login }}</dd>
        </dl>
      }
    }
    @if (Model?.LeftAttempts !== undefined) {
      <p role="status">{{ 'Осталось попыток: ' | translate }}{{ Model?.LeftAttempts }}</p>
    }
    @if (Model?.SecurityForm; as form) {
      @if (form.TypeCode === 'KSK') {
        <ksk-form [Model]="form" (submit)="submit.next()" />
      } @else {
        <sms-form [Model]="form" (submit)="submit.next()" (refresh)="refresh.next()" (cancel)="close.next()" />
      }
    }
  `,
  styleUrl: './register-step.scss',
  styles: `
    dl {
      margin: 0;
    }

    dt {
      font: var(--font-small);
      color: var(--text-muted);
    }

    dd {
      margin: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class ChangeLoginConfirmPersonalMobileComponent extends ConfirmationBaseComponent {
  /**
   * Comes from either form and carries no data, so the parent has to work with the Model it passed
   * in.
   */
  @Output() override readonly submit = new EventEmitter<void>();
  /**
   * Only the form for messages leads here; the one for the key has no refresh bound.
   */
  @Output() override readonly refresh = new EventEmitter<void>();
  /**
   * The cancel of the form for messages goes out under this name.
   */
  @Output() override readonly close = new EventEmitter<void>();
}
