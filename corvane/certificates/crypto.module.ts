/*
 * Makes the certificate services available to an application composed of NgModules. Importing the
 * class alone brings no providers; they come only with `forRoot`.
 */
import { CommonModule } from '@angular/common';
import { ModuleWithProviders, NgModule } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { SharedMobileModule } from 'corvane/shared/shared-mobile.module';
import { SharedModule } from 'corvane/shared/shared.module';
import { provideCertificates } from './provide-certificates';

/** Crypto tokens for front ends that are built of modules. */
@NgModule({ imports: [CommonModule, KwFormControlsMobileModule, ReactiveFormsModule, SharedMobileModule, SharedModule] })
export class CryptoModule {
  /**
   * Belongs in the root module: a lazily loaded module that called it would get separate instances
   * of the services.
   */
  static forRoot(): ModuleWithProviders<CryptoModule> {
    return { ngModule: CryptoModule, providers: provideCertificates() };
  }
}
