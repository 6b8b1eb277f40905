/*
 * Supplies the crypto token services and the PIN dialog's component to the injector that receives
 * the providers of forRoot. CryptoFormManagerBaseService resolves to CryptoFormManagerService, and
 * CRYPTO_FORM_OPTIONS names CryptoLoginMobileComponent as the component.
 */
import { CommonModule } from '@angular/common';
import { ModuleWithProviders, NgModule } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { SharedMobileModule } from 'corvane/shared/shared-mobile.module';
import { SharedModule } from 'corvane/shared/shared.module';
import { CryptoLoginMobileComponent } from './forms/crypto-login-mobile.component';
import { CryptoBaseService } from './request/crypto-base.service';
import { CryptoFormManagerBaseService } from './request/crypto-form-manager-base.service';
import { CryptoFormManagerService } from './request/crypto-form-manager.service';
import { CRYPTO_FORM_OPTIONS } from './request/crypto-form.options';
import { CryptoService } from './request/crypto.service';

/** Crypto tokens for the screens below the injector that it is provided in. */
@NgModule({ imports: [CommonModule, KwFormControlsMobileModule, ReactiveFormsModule, SharedMobileModule, SharedModule] })
export class CryptoModule {
  /**
   * Importing the bare class brings none of these providers; they come with the result of this
   * call.
   */
  static forRoot(): ModuleWithProviders<CryptoModule> {
    // CryptoBaseService is an alias through useExisting, so both tokens give the same
    // CryptoService. With useClass there would be two instances, each with its own state.
    return {
      ngModule: CryptoModule,
      providers: [
        CryptoService,
        { provide: CryptoBaseService, useExisting: CryptoService },
        { provide: CRYPTO_FORM_OPTIONS, useValue: { component: CryptoLoginMobileComponent } },
        { provide: CryptoFormManagerBaseService, useClass: CryptoFormManagerService },
      ],
    };
  }
}
