/*
 * Gives an injector what it needs to sign documents: the translations, the screen with its
 * options, and the services behind the form managers. Consumers ask for the abstract base classes
 * and get the implementations chosen here. Each injector that receives this list creates its own
 * instances, so state kept in these services isn't shared between two such injectors.
 */
import { Provider, Type } from '@angular/core';

import { SecurityFormManagerBaseService } from 'corvane/security/forms/security-form-manager-base.service';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import { LocalizationDictionary } from 'corvane/shared/pipes/localization-dictionary';
import { SigningCorporateMobileComponent } from 'corvane/signing/form/signing-corporate-mobile.component';
import { SigningService } from 'corvane/signing/signing.service';
import { SigningFormManagerBaseService } from './signing-form-manager-base.service';
import { SIGNING_FORM_MANAGER_OPTIONS } from './signing-form-manager.options';
import { SigningFormManagerService } from './signing-form-manager.service';
import { SigningLocalization } from './signing-localization';

/** Signing for the screens below the injector that it is provided in. */
export function provideSigning(localization: Type<LocalizationDictionary> = SigningLocalization): Provider[] {
  // With `multi`, the dictionary joins others provided in the same injector instead of replacing
  // them.
  return [
    { provide: LocalizationDictionary, useClass: localization, multi: true },
    { provide: SIGNING_FORM_MANAGER_OPTIONS, useValue: { component: SigningCorporateMobileComponent, addLibData: true } },
    { provide: SigningFormManagerBaseService, useClass: SigningFormManagerService },
    SigningService,
    { provide: SecurityFormManagerBaseService, useClass: SecurityFormManagerService },
  ];
}
