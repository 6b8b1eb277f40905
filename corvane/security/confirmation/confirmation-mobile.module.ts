/*
 * Packs the mobile form controls, security forms and shared parts that confirmations use into one
 * NgModule, and attaches the confirmation services through a static method.
 */
import { ModuleWithProviders, NgModule } from '@angular/core';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { SecurityMobileModule } from 'corvane/security/forms/security-mobile.module';
import { SharedMobileModule } from 'corvane/shared/shared-mobile.module';
import { SharedModule } from 'corvane/shared/shared.module';
import { provideConfirmation } from './provide-confirmation';

/** Confirmation of operations for front ends that are built of modules. */
@NgModule({ imports: [KwFormControlsMobileModule, SecurityMobileModule.forRoot(), SharedMobileModule, SharedModule] })
export class ConfirmationMobileModule {
  /**
   * Importing the class alone doesn't register the providers from provideConfirmation(); they come
   * only with the object returned here.
   */
  static forRoot(): ModuleWithProviders<ConfirmationMobileModule> {
    return { ngModule: ConfirmationMobileModule, providers: provideConfirmation() };
  }
}
