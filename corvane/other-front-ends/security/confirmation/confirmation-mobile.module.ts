import { ModuleWithProviders, NgModule } from '@angular/core';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { SecurityMobileModule } from 'corvane/other-front-ends/security/forms/security-mobile.module';
import { SharedMobileModule } from 'corvane/other-front-ends/shared/shared-mobile.module';
import { SharedModule } from 'corvane/other-front-ends/shared/shared.module';
import { provideConfirmation } from 'corvane/security/confirmation/provide-confirmation';

/** Confirmation of operations for front ends that are built of modules. */
@NgModule({ imports: [KwFormControlsMobileModule, SecurityMobileModule.forRoot(), SharedMobileModule, SharedModule] })
export class ConfirmationMobileModule {
  static forRoot(): ModuleWithProviders<ConfirmationMobileModule> {
    return { ngModule: ConfirmationMobileModule, providers: provideConfirmation() };
  }
}
