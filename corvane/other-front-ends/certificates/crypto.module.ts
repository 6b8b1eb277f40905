/*
 * Offers the certificate providers to an application built of Angular modules, together with a
 * module that imports the form and shared modules.
 */
import { CommonModule } from '@angular/common';
import { ModuleWithProviders, NgModule } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { SharedMobileModule } from 'corvane/other-front-ends/shared/shared-mobile.module';
import { SharedModule } from 'corvane/other-front-ends/shared/shared.module';
import { provideCertificates } from 'corvane/certificates/provide-certificates';

/** Crypto tokens for front ends that are built of modules. */
@NgModule({ imports: [CommonModule, KwFormControlsMobileModule, ReactiveFormsModule, SharedMobileModule, SharedModule] })
export class CryptoModule {
  /**
   * The decorator lists no providers, so importing the class alone doesn't register these; the
   * root module has to import the result of forRoot.
   */
  static forRoot(): ModuleWithProviders<CryptoModule> {
    return { ngModule: CryptoModule, providers: provideCertificates() };
  }
}
