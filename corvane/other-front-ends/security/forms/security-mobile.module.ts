import { ModuleWithProviders, NgModule } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { PayControlFormComponent } from 'corvane/pay-control/pay-control-form.component';
import { SharedMobileModule } from 'corvane/other-front-ends/shared/shared-mobile.module';
import { SharedModule } from 'corvane/other-front-ends/shared/shared.module';
import { KskFormMobileComponent } from 'corvane/security/forms/ksk-form-mobile.component';
import { OtpFormComponent } from 'corvane/security/forms/otp-form.component';
import { SecurityFormManagerBaseService } from 'corvane/security/forms/security-form-manager-base.service';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import { SmsFormMobileComponent } from 'corvane/security/forms/sms-form-mobile.component';

const forms = [KskFormMobileComponent, OtpFormComponent, PayControlFormComponent, SmsFormMobileComponent];

/** The forms for all kinds of confirmations. The crypto services that they need are provided in the root. */
@NgModule({ imports: [KwFormControlsMobileModule, ReactiveFormsModule, SharedMobileModule, SharedModule, ...forms], exports: forms })
export class SecurityMobileModule {
  static forRoot(): ModuleWithProviders<SecurityMobileModule> {
    return {
      ngModule: SecurityMobileModule,
      providers: [{ provide: SecurityFormManagerBaseService, useClass: SecurityFormManagerService }],
    };
  }
}
