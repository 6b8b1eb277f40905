/*
 * Completes the model from the first step with login, password and consent, and emits the result
 * for the parent to send. The model arrives through AccountRegisterService, which isn't provided
 * in the root, so both steps need the same provider above them.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';

import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { RegisterModel } from 'corvane/security/login/register.model';
import { AccountRegisterFormBaseComponent } from './account-register-form-base.component';
import { AccountRegisterService } from './account-register.service';

/** The second step of the short registration: the new login. The parent passes the text of the consent as content. */
@Component({
  selector: 'kw-account-register-second-step',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CheckboxFormControlMobileComponent, CustomButtonComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    @for (name of ['UserName', 'Password']; track name) {
      <text-control
        [model]="model.ControlsMap[name]"
        [form]="model.Form"
        [showIcon]="false"
        [options]="{ label: model.ControlsMap[name].Label | translate }"
      />
    }
    <checkbox-control
      [model]="model.ControlsMap['IsAgree']"
      [form]="model.Form"
      [options]="{ label: model.ControlsMap['IsAgree'].Label | translate }"
    >
      &ngsp;<ng-content />
    </checkbox-control>
    <app-custom-button [disabled]="!model.Form.valid" (click)="register()">{{ 'Продолжить' | translate }}</app-custom-button>
  `,
  styleUrl: './register-step.scss',
})
export class KwAccountRegisterSecondStepPersonalMobileComponent extends AccountRegisterFormBaseComponent {
  /** Emits when everything is filled in; the parent sends the registration. */
  @Output() readonly ready = new EventEmitter<RegisterModel>();

  /**
   * The subscription belongs in the constructor, as takeUntilDestroyed without an argument needs
   * an injection context.
   */
  constructor(registration: AccountRegisterService) {
    super();
    // The stored model arrives synchronously, before the first rendering. If there is none, the
    // default model of the base class stays; it requires a passport, a phone and a captcha that
    // this step doesn't show, so the button would remain disabled.
    registration
      .getModel()
      .pipe(takeUntilDestroyed())
      .subscribe((model) => (this.model = model ?? this.model));
  }

  register(): void {
    // Validity covers the entire form, including the card number from the first step, and the
    // emitted model contains that number too.
    if (this.model.Form.valid) this.ready.emit(this.model.toModel());
  }
}
