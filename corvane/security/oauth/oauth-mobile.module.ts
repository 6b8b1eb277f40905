import { NgModule } from '@angular/core';

import { OAuthBaseService } from './oauth-base.service';
import { OAuthMobileService } from './oauth-mobile.service';

/** The identity-service log-in of the mobile app. The device's fingerprint goes with every request from `app.config`. */
@NgModule({ providers: [OAuthMobileService, { provide: OAuthBaseService, useExisting: OAuthMobileService }] })
export class OAuthMobileModule {}
