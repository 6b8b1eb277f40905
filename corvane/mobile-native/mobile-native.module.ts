/*
 * Binds the library's abstract tokens to the phone's implementations when the app calls `forRoot`.
 * Requests made through `HTTP_SERVICE` go to Angular's client, whose chain of interceptors ends in
 * the `HttpBackend` that is replaced here. The secret store and the platform service are reached
 * through their abstract types in the same way.
 */
import { HttpBackend, HttpXhrBackend } from '@angular/common/http';
import { ModuleWithProviders, NgModule } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { HTTP_SERVICE } from 'corvane/core/http-requests/http-service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { SECURE_STORAGE_KEY } from 'corvane/core/platform/secure-storage-key';
import { FallbackHttpBackend } from './http/fallback-http.backend';
import { NativeHttpBackend } from './http/native-http.backend';
import { DeeplinkService } from './services/deeplink.service';
import { HttpPlatformDynamicV2 } from './services/http-platform-dynamic-v2.service';
import { PlatformMobileService } from './services/platform-mobile.service';
import { SecurityStorageDynamicService } from './services/security-storage-dynamic.service';
import { SecurityStorageMobileNativeService } from './services/security-storage-mobile-native.service';
import { SecurityService } from './services/security.service';

/** Provides the phone's plugins for the library's abstract services, each with a replacement for a plain browser. */
@NgModule()
export class KwMobileNativeModule {
  /**
   * Tokens with `useExisting` share the one instance of the class listed above them, while
   * `useClass` creates an instance for its token alone. The name `secure_store` becomes the prefix
   * of the stored keys, as in `secure_store.USER`, so values saved under it aren't found after a
   * change of name.
   */
  static forRoot(): ModuleWithProviders<KwMobileNativeModule> {
    return {
      ngModule: KwMobileNativeModule,
      providers: [
        SecurityService,
        HttpPlatformDynamicV2,
        PlatformMobileService,
        SecurityStorageMobileNativeService,
        NativeHttpBackend,
        { provide: HTTP_SERVICE, useExisting: HttpPlatformDynamicV2 },
        { provide: IPlatformMobileService, useExisting: PlatformMobileService },
        { provide: ISecurityStorageService, useClass: SecurityStorageDynamicService },
        { provide: SECURE_STORAGE_KEY, useValue: 'secure_store' },
        {
          provide: HttpBackend,
          // Angular passes `deps` by position, so their order has to match these parameters.
          // `HttpXhrBackend` isn't in this list and must come from elsewhere in the injector.
          useFactory: (platform: Platform, native: NativeHttpBackend, web: HttpXhrBackend) =>
            new FallbackHttpBackend(platform, native, web),
          deps: [Platform, NativeHttpBackend, HttpXhrBackend],
        },
        DeeplinkService,
      ],
    };
  }
}
