/*
 * Draws the two log-in fields from the inherited view model and tells the parent when the user
 * wants to sign in. Nothing is rendered until a model is set. The component sends no request and
 * checks no validity: it emits an event, and acting on it is up to the parent. While states.busy
 * is true the host element carries aria-busy; otherwise null removes the attribute.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { AccountLoginFormBaseComponent } from './account-login-form-base.component';

/** The fields for login and password. Enter moves from the first to the second, and then signs in. */
@Component({
  selector: 'account-login-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TextFormMobileControlComponent, TranslatePipe],
  template: `
    @if (model) {
      <text-control
        #login
        [model]="model.ControlsMap['Login']"
        [form]="model.Form"
        [showIcon]="false"
        [options]="{ placeholder: 'Логин' | translate, showLabel: false, showMessage: false, showValidationIcon: false }"
        (keyup.enter)="password.input?.nativeElement?.focus()"
      />
      <text-control
        #password
        [model]="model.ControlsMap['Password']"
        [form]="model.Form"
        [showIcon]="false"
        [options]="{ placeholder: 'Пароль' | translate, showLabel: false, showMessage: false, showValidationIcon: false }"
        (keyup.enter)="enter.emit()"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }
  `,
  host: { '[attr.aria-busy]': 'states?.busy || null' },
})
export class AccountLoginFormComponent extends AccountLoginFormBaseComponent {
  /**
   * Fires on Enter in the password field, even when a field is still empty.
   */
  @Output() readonly enter = new EventEmitter<void>();

  /**
   * Undefined until the view has been rendered with a model, as both fields stand inside a
   * condition of the template.
   */
  @ViewChild('login') login?: TextFormMobileControlComponent;
  @ViewChild('password') password?: TextFormMobileControlComponent;
}
