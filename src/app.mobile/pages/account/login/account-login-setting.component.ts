/*
 * Shows a dialog in which a server and a test user are picked for the login form. The caller opens
 * it and passes its own form model to initialize(), so a choice changes that form directly and
 * nothing has to be copied back. The button only emits on submit; closing the dialog is left to
 * the caller.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { GenericControlComponent } from 'corvane/form-controls/generic-control.component';
import { LoginFormViewModel } from 'corvane/security/login/login-form.view-model';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** Lets testers choose the server and the user. It uses the controls of the login form itself. */
@Component({
  selector: 'account-login-setting',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [GenericControlComponent, KwUiButtonComponent, TranslatePipe],
  template: `
    @if (model) {
      <h1>{{ 'Настройки теста' | translate }}</h1>
      <generic-control [model]="model.getControl('TestApiEndpoint')" [form]="model.Form" />
      <generic-control [model]="model.getControl('TestUsers')" [form]="model.Form" />
      <kw-ui-button fullSize (onClick)="submit.next(true)">{{ 'Принять' | translate }}</kw-ui-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-5);
    }
  `,
})
export class AccountLoginSettingComponent extends ModalBaseComponent {
  /**
   * Unset until initialize() runs; the template draws nothing before that.
   */
  model?: LoginFormViewModel;

  override initialize(model: LoginFormViewModel): void {
    this.model = model;
  }
}
