/*
 * Passes the shared modules on, so that a page's module gets them with a single import. The form
 * flow module is imported but not passed on.
 */
import { ModuleWithProviders, NgModule } from '@angular/core';

import { FormFlowMobileModule } from './form-flow-mobile.module';
import { KwIonRefresher } from './kw-ion-refresher';
import { SharedUniversalModule } from './shared-universal.module';
import { SharedModule } from './shared.module';
import { UserProfileModule } from './user-profile.module';

/** The components that the pages of the phone app share. */
@NgModule({
  imports: [FormFlowMobileModule, KwIonRefresher, SharedModule, SharedUniversalModule],
  exports: [KwIonRefresher, SharedModule, SharedUniversalModule, UserProfileModule],
})
export class SharedMobileModule {
  /**
   * Adds no providers, so it amounts to importing the class itself.
   */
  static forRoot(): ModuleWithProviders<SharedMobileModule> {
    return { ngModule: SharedMobileModule };
  }
}
