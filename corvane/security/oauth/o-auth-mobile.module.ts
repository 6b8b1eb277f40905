import { NgModule } from '@angular/core';

import { OAuthBaseService } from './o-auth-base.service';
import { OAuthMobileService } from './o-auth-mobile.service';

/** The identity-service log-in of the mobile app. The device's fingerprint goes with every request from `app.config`. */
@NgModule({ providers: [OAuthMobileService, { provide: OAuthBaseService, useExisting: OAuthMobileService }] })
export class OAuthMobileModule {}
