/*
 * Gathers the form, security and shared modules for signing, and supplies the signing services
 * through `forRoot`.
 */
import { ModuleWithProviders, NgModule, Type } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { SecurityMobileModule } from 'corvane/other-front-ends/security/forms/security-mobile.module';
import { LocalizationDictionary } from 'corvane/shared/pipes/localization-dictionary';
import { SharedMobileModule } from 'corvane/other-front-ends/shared/shared-mobile.module';
import { SharedModule } from 'corvane/other-front-ends/shared/shared.module';
import { provideSigning } from 'corvane/signing/form-manager/provide-signing';

/**
 * The dictionary is given as a class, not as an instance.
 */
export interface ISigningModuleForRoot {
  localization: Type<LocalizationDictionary>;
}

/** Signing for front ends that are built of modules. */
@NgModule({ imports: [KwFormControlsMobileModule, ReactiveFormsModule, SecurityMobileModule.forRoot(), SharedMobileModule, SharedModule] })
export class SigningModule {
  /**
   * Importing the class without this call leaves out the providers from `provideSigning`. Without
   * options, `provideSigning` gets undefined for the dictionary.
   */
  static forRoot(options?: ISigningModuleForRoot): ModuleWithProviders<SigningModule> {
    return { ngModule: SigningModule, providers: provideSigning(options?.localization) };
  }
}
