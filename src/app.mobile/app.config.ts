import {
  HTTP_INTERCEPTORS,
  provideHttpClient,
  withInterceptors,
  withInterceptorsFromDi,
  withNoXsrfProtection,
  withXhr,
} from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  importProvidersFrom,
  inject,
  provideAppInitializer,
  provideZoneChangeDetection,
} from '@angular/core';
import { provideRouter, RouteReuseStrategy, withNavigationErrorHandler, withPreloading } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideMissingTranslationHandler, provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';

import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { getAuthorizedRequestOptions } from 'corvane/app/get-authorized-request-options';
import { OpenBars } from 'corvane/core/application/back/open-bars';
import { loadAnew, newVersion } from 'corvane/core/application/load-anew';
import { AUTHORIZED_REQUEST_OPTIONS } from 'corvane/core/http-requests/authorized-request-options';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { afterFingerprint } from 'corvane/core/http-requests/interceptors/after-fingerprint';
import { ClientIdHeaderInterceptor } from 'corvane/core/http-requests/interceptors/client-id-header.interceptor';
import { FingerprintInterceptor } from 'corvane/core/http-requests/interceptors/fingerprint.interceptor';
import { BroadcastService } from 'corvane/core/http-requests/session/broadcast.service';
import { StatefullRequestService } from 'corvane/core/http-requests/session/statefull-request.service';
import { LoggingInterceptor } from 'corvane/core/logging/logging.interceptor';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { isInDialogue } from 'corvane/core/modals/whole-dialogue';
import { DataService } from 'corvane/core/storage/data.service';
import { provideMobileModals } from 'corvane/mobile/modals/provide-mobile-modals';
import { KwMobileNativeModule } from 'corvane/mobile-native/mobile-native.module';
import { CheckUpdateService } from 'corvane/mobile-native/update/check-update.service';
import { OAuthMobileModule } from 'corvane/security/oauth/oauth-mobile.module';
import { OAuthRequestService } from 'corvane/security/oauth/oauth-request.service';
import { AuthenticatorGuardService } from 'corvane/security/session/authenticator-guard.service';
import { provideUser } from 'corvane/user/provide-user';
import { AppErrorHandler } from './app-error-handler';
import { routes } from './app.routes';
import { DictionaryLoader, RussianTextHandler } from './dictionary.loader';
import { provideKit } from './provide-kit';
import { provideMotions } from './provide-motions';
import { TabPreloading } from './tab-preloading';

export const appConfig: ApplicationConfig = {
  providers: [
    { provide: ErrorHandler, useClass: AppErrorHandler },
    provideZoneChangeDetection({ eventCoalescing: true }),
    provideMotions(),
    provideRouter(
      routes,
      withPreloading(TabPreloading),
      // In a browser the pages are loaded from the server, which may fail.
      withNavigationErrorHandler(({ error, url }) => {
        if (loadAnew(url, error)) return;
        NotificationsService.showMessage(navigator.onLine ? 'Не удалось открыть страницу. Попробуйте позже' : 'Нет подключения');
      }),
    ),
    provideKit({
      mode: 'ios',
      innerHTMLTemplatesEnabled: true,
      swipeBackEnabled: false,
      // Screen readers hear of a new page by its title; the way back leads to where the user was.
      focusManagerPriority: ['heading', 'banner'],
    }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    // The bank's own CSRF header goes with every request; the framework's would be a second one.
    provideHttpClient(withXhr(), withNoXsrfProtection(), withInterceptors([afterFingerprint]), withInterceptorsFromDi()),
    importProvidersFrom(KwMobileNativeModule.forRoot()),
    { provide: HTTP_INTERCEPTORS, useClass: ClientIdHeaderInterceptor, multi: true },
    { provide: HTTP_INTERCEPTORS, useClass: FingerprintInterceptor, multi: true },
    { provide: HTTP_INTERCEPTORS, useClass: LoggingInterceptor, multi: true },
    { provide: AUTHORIZED_REQUEST_OPTIONS, useFactory: getAuthorizedRequestOptions },
    importProvidersFrom(OAuthMobileModule),
    {
      provide: AuthorizedRequestService,
      useFactory: (): AuthorizedRequestService =>
        AppSettings.Instance.AuthType === AuthTypes.OAuth ? inject(OAuthRequestService) : inject(StatefullRequestService),
    },
    provideTranslateService({
      lang: language(),
      loader: provideTranslateLoader(DictionaryLoader),
      missingTranslationHandler: provideMissingTranslationHandler(RussianTextHandler),
    }),
    provideMobileModals(),
    provideUser(),
    provideAppInitializer(() => {
      // Created at the start, as they only listen to events and would miss the first ones otherwise.
      inject(BroadcastService);
      inject(DataService);
      inject(AuthenticatorGuardService);
      inject(CheckUpdateService);
      const forms = inject(OpenBars);
      const modals = inject(IModalService);
      // Unlike a switch of the company, loading the new version also breaks off requests that are on their way to the bank.
      newVersion.ask = () => (forms.isAnyFilled || isInDialogue() ? modals.ask(aboutNewVersion) : of(true));
    }),
  ],
};

/** Entered data is kept in this window only, so loading the new version loses it. */
const aboutNewVersion = {
  title: 'Приложение обновилось',
  text: 'Чтобы продолжить, обновите страницу. Введённое в незаконченных формах не сохранится',
  yes: 'Обновить',
  no: 'Остаться',
};

/** The language that the user has chosen in the settings. */
function language(): string {
  return localStorage.getItem('lang') === 'en' ? 'en' : 'ru';
}
