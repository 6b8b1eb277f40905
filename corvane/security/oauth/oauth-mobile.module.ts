import { NgModule } from '@angular/core';

import { OAuthBaseService } from './oauth-base.service';
import { OAuthMobileService } from './oauth-mobile.service';

/** Log-in through the identity service in the mobile app. The device's fingerprint is added to requests in `app.config`. */
@NgModule({ providers: [OAuthMobileService, { provide: OAuthBaseService, useExisting: OAuthMobileService }] })
export class OAuthMobileModule {}
