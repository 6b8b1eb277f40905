/*
 * Bundles what the signing screen needs and, through forRoot(), the providers behind it: the
 * texts, the component to open with its options, the form manager and SigningService. Code that
 * injects SigningFormManagerBaseService receives a SigningFormManagerService. Importing the class
 * without forRoot() leaves these providers out.
 */
import { ModuleWithProviders, NgModule, Type } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { SecurityMobileModule } from 'corvane/security/forms/security-mobile.module';
import { LocalizationDictionary } from 'corvane/shared/pipes/localization-dictionary';
import { SharedMobileModule } from 'corvane/shared/shared-mobile.module';
import { SharedModule } from 'corvane/shared/shared.module';
import { SigningCorporateMobileComponent } from 'corvane/signing/form/signing-corporate-mobile.component';
import { SigningService } from 'corvane/signing/signing.service';
import { SigningFormManagerBaseService } from './signing-form-manager-base.service';
import { SIGNING_FORM_MANAGER_OPTIONS } from './signing-form-manager.options';
import { SigningFormManagerService } from './signing-form-manager.service';
import { SigningLocalization } from './signing-localization';

export interface ISigningModuleForRoot {
  localization: Type<LocalizationDictionary>;
}

/** Signing for the screens below the injector that it is provided in. */
@NgModule({ imports: [KwFormControlsMobileModule, ReactiveFormsModule, SecurityMobileModule.forRoot(), SharedMobileModule, SharedModule] })
export class SigningModule {
  /**
   * With options, their dictionary class takes the place of SigningLocalization rather than
   * joining it, so it has to answer the signing keys itself. Because of `multi: true` the class is
   * added to the other dictionaries under the same token; Angular throws if one injector mixes
   * multi and plain providers for a token.
   */
  static forRoot(options?: ISigningModuleForRoot): ModuleWithProviders<SigningModule> {
    return {
      ngModule: SigningModule,
      providers: [
        { provide: LocalizationDictionary, useClass: options ? options.localization : SigningLocalization, multi: true },
        { provide: SIGNING_FORM_MANAGER_OPTIONS, useValue: { component: SigningCorporateMobileComponent, addLibData: true } },
        { provide: SigningFormManagerBaseService, useClass: SigningFormManagerService },
        SigningService,
      ],
    };
  }
}
