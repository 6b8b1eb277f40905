/*
 * Lays out the steps of registration, the login change, the choice of signing for an access code
 * and the logout as separate frames. The registration forms take what they need from injection,
 * while the two confirmation components are fed through their Model inputs. Those two models are
 * created as fields and completed in the constructor, before the template is first rendered.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ConfirmationViewModel } from 'corvane/security/confirmation/confirmation.view-model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { KskSecurityFormViewModel } from 'corvane/security/forms/ksk-security-form.view-model';
import { SelectSecurityTypeFormViewModel } from 'corvane/security/forms/select-security-type-form.view-model';
import { AccountRegisterConfirmPersonalMobileComponent } from 'corvane/security/registration/account-register-confirm-personal-mobile.component';
import { AccountRegisterFormPersonalMobileComponent } from 'corvane/security/registration/account-register-form-personal-mobile.component';
import { AccountRegisterService } from 'corvane/security/registration/account-register.service';
import { ChangeLoginConfirmPersonalMobileComponent } from 'corvane/security/registration/change-login-confirm-personal-mobile.component';
import { CreatePinConfirmPersonalMobileComponent } from 'corvane/security/registration/create-pin-confirm-personal-mobile.component';
import { KwAccountRegisterFirstStepPersonalMobileComponent } from 'corvane/security/registration/kw-account-register-first-step-personal-mobile.component';
import { KwAccountRegisterSecondStepPersonalMobileComponent } from 'corvane/security/registration/kw-account-register-second-step-personal-mobile.component';
import { KwLogoutPersonalMobileComponent } from 'corvane/user/components/kw-logout-personal-mobile.component';
import { DevStateComponent } from '../dev-state.component';

/**
 * Listing AccountRegisterService here creates one instance for each showcase. The registration
 * components below share it unless they provide their own, and it goes away together with the
 * page.
 */
@Component({
  selector: 'registration-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountRegisterConfirmPersonalMobileComponent,
    AccountRegisterFormPersonalMobileComponent,
    ChangeLoginConfirmPersonalMobileComponent,
    CreatePinConfirmPersonalMobileComponent,
    DevStateComponent,
    KwAccountRegisterFirstStepPersonalMobileComponent,
    KwAccountRegisterSecondStepPersonalMobileComponent,
    KwLogoutPersonalMobileComponent,
  ],
  providers: [AccountRegisterService],
  template: `
    <dev-state name="Одна страница"><kw-account-register-form /></dev-state>
    <dev-state name="Шаг 1"><kw-account-register-first-step /></dev-state>
    <dev-state name="Шаг 2"><kw-account-register-second-step>Правилам банка</kw-account-register-second-step></dev-state>
    <dev-state name="Код"><kw-account-register-confirm /></dev-state>
    <dev-state name="Новый логин"><kw-change-login-confirm [Model]="login" /></dev-state>
    <dev-state name="Код доступа: выбор подписи"><kw-create-pin-confirm [Model]="pin" /></dev-state>
    <dev-state name="Выход"><kw-logout /></dev-state>
  `,
})
export class RegistrationShowcaseComponent {
  /**
   * Holds the state of the login change and is filled in the constructor.
   */
  readonly login = new ConfirmationViewModel('1');
  /**
   * A plain object with the single property set here, not a full confirmation model, so
   * kw-create-pin-confirm can read nothing else from it.
   */
  readonly pin = { SelectSecurityTypeForm: new SelectSecurityTypeFormViewModel() };

  constructor() {
    // Field initialisers run before the constructor body, so both models already exist at this
    // point. The empty list means that no means of signing is handed to the selection form.
    this.pin.SelectSecurityTypeForm.initialize([]);
    this.login.RequisitesResult = { Login: 'kravtsova' };
    this.login.LeftAttempts = 2;
    // The same SecurityTypes.KSK value goes into the security model that the form wraps, so form
    // and type agree. Another means of signing needs both changed together.
    this.login.setSecurityForm(new KskSecurityFormViewModel(new SecurityModel(SecurityTypes.KSK)));
  }
}
