/*
 * Creates the model of the short registration and asks for the card number. When the number is
 * valid, the model goes into AccountRegisterService and the parent is told to show the next step.
 * Both steps work on the same model, so the card number is still there when the registration is
 * sent.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AccountRegisterFormBaseComponent } from './account-register-form-base.component';
import { AccountRegisterService } from './account-register.service';
import { RegisterFormViewModel } from './register-form.view-model';

/** The first step of the short registration: the number of the client's card. */
@Component({
  selector: 'kw-account-register-first-step',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    @let card = model.ControlsMap['CardNumber'];
    <text-control [model]="card" [form]="model.Form" [showIcon]="false" [options]="{ label: card.Label | translate }" />
    <app-custom-button [disabled]="card.Control.invalid" (click)="goToNextStep()">{{ 'Продолжить' | translate }}</app-custom-button>
  `,
  styleUrl: './register-step.scss',
})
export class KwAccountRegisterFirstStepPersonalMobileComponent extends AccountRegisterFormBaseComponent {
  /**
   * Emitted after the model has been stored.
   */
  @Output() readonly next = new EventEmitter<void>();

  /**
   * Replaces the model that the base class created with the default configuration. With that one,
   * the passport, the phone and the captcha would be required, and these steps have no fields for
   * them.
   */
  constructor(private readonly _registration: AccountRegisterService) {
    super();
    // Only the fields of these steps are required.
    this.model = new RegisterFormViewModel({ CardNumberRequired: true, UserNameRequired: true, PasswordRequired: true });
  }

  goToNextStep(): void {
    // Looks at this one control because the whole form can't be valid yet: login, password and
    // consent follow in the next step. A number of 15 digits stops here, as the pattern asks for
    // 16 to 19.
    if (this.model.ControlsMap['CardNumber'].Control.invalid) return;
    // The service keeps the last model, so the second step receives it even if it is created only
    // after the event.
    this._registration.setModel(this.model);
    this.next.emit();
  }
}
