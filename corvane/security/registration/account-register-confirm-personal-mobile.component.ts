/*
 * Shows a single field for the code and hands the code to the parent, without sending a request
 * itself. The validity of the form in Model governs both the button and the event.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AuthCodeFormViewModel } from './auth-code-form.view-model';

/** The last step of a registration, in which the user enters the code from the bank. */
@Component({
  selector: 'kw-account-register-confirm',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    <h2>{{ 'Подтверждение операции' | translate }}</h2>
    <p>{{ 'Введите код подтверждения' | translate }}</p>
    <text-control
      [model]="Model.ControlsMap['AuthCode']"
      [form]="Model.Form"
      [showIcon]="false"
      [options]="{ label: Model.ControlsMap['AuthCode'].Label | translate }"
    />
    <app-custom-button [disabled]="!Model.Form.valid" (click)="confirm()">{{ 'Подтвердить' | translate }}</app-custom-button>
  `,
  styleUrl: './register-step.scss',
})
export class AccountRegisterConfirmPersonalMobileComponent {
  /**
   * The default is an empty form, so the component also works when the parent passes no model.
   */
  @Input() Model = new AuthCodeFormViewModel();
  /** Emits the code, which the parent sends. */
  @Output() readonly confirmed = new EventEmitter<string>();

  confirm(): void {
    // Checked again because the click is bound to the custom element, for which disabled is merely
    // an input. An empty code therefore never reaches the parent.
    if (this.Model.Form.valid) this.confirmed.emit(this.Model.toModel());
  }
}
