import { ModuleWithProviders, NgModule } from '@angular/core';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { PayControlWrapperService } from 'corvane/pay-control/pay-control-wrapper.service';
import { SecurityMobileModule } from 'corvane/security/forms/security-mobile.module';
import { SharedMobileModule } from 'corvane/shared/shared-mobile.module';
import { SharedModule } from 'corvane/shared/shared.module';
import { ConfirmationManagerMobileService } from './confirmation-manager-mobile.service';
import { ConfirmationMobileComponent } from './confirmation-mobile.component';
import { CONFIRMATION_OPTIONS, IConfirmationOptions } from './confirmation.options';
import { ConfirmationService } from './confirmation.service';
import { WarningConfirmationComponent } from './warning-confirmation.component';

const options: IConfirmationOptions = { component: ConfirmationMobileComponent, confirmationComponent: WarningConfirmationComponent };

/** Confirmation of operations for the screens below the injector that it is provided in. */
@NgModule({ imports: [KwFormControlsMobileModule, SecurityMobileModule.forRoot(), SharedMobileModule, SharedModule] })
export class ConfirmationMobileModule {
  static forRoot(): ModuleWithProviders<ConfirmationMobileModule> {
    return {
      ngModule: ConfirmationMobileModule,
      providers: [
        { provide: CONFIRMATION_OPTIONS, useValue: options },
        ConfirmationManagerMobileService.getProvider(),
        ConfirmationService,
        PayControlWrapperService,
      ],
    };
  }
}
