/*
 * Sets the options that are needed up to the sign-in and settles which way of signing in the app
 * uses. In contrast to the cabinet's options, the values are passed in by the caller and applied
 * synchronously, so everything is in place when initializeOptions returns. The way to sign in
 * isn't part of the bank's set: it is read from the page and goes to AppSettings separately.
 */
import { AbTestingOptions } from 'corvane/app/ab-testing.options';
import { AppOptions } from 'corvane/app/app.options';
import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { CheckUpdateOptions } from 'corvane/app/check-update.options';
import { TechnicalWorkModuleOptions } from 'corvane/app/technical-work-module.options';
import { AppMetricaOptions } from 'corvane/core/event-tracker/app-metrica.options';
import { JsTrackerOptions } from 'corvane/core/event-tracker/js-tracker.options';
import { ErrorModuleOptions } from 'corvane/core/http-requests/models/error-module.options';
import { LoggerOptions } from 'corvane/core/logging/logger.options';
import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { FormControlsModuleOptions } from 'corvane/form-controls/view-models/form-controls-module.options';
import { UpdateOptions } from 'corvane/mobile-native/update/update.options';
import { CustomLogoOptions } from 'corvane/mobile/options/custom-logo.options';
import { MobileSettingsOptions } from 'corvane/mobile/options/mobile-settings.options';
import { PayControlModuleOptions } from 'corvane/pay-control/pay-control-module.options';
import { QrPaymentOptions } from 'corvane/payment-order/qr/qr-payment.options';
import { CryptoModuleOptions } from 'corvane/security/crypto/request/crypto-module.options';
import { OAuthModuleOptions } from 'corvane/security/oauth/oauth-module.options';
import { MobileSecurityModuleOptions } from 'corvane/security/options/mobile-security-module.options';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { AdditionalAuthOptions } from 'corvane/security/second-factor/additional-auth.options';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { applyOptions, OptionSet } from './options-table';

/** The options that the sign-in page needs. */
const classes = {
  abTesting: AbTestingOptions,
  app: AppOptions,
  appMetrica: AppMetricaOptions,
  checkUpdate: CheckUpdateOptions,
  core: CoreModuleOptions,
  crypto: CryptoModuleOptions,
  errors: ErrorModuleOptions,
  formControls: FormControlsModuleOptions,
  jsTracker: JsTrackerOptions,
  logger: LoggerOptions,
  logo: CustomLogoOptions,
  mobileSecurity: MobileSecurityModuleOptions,
  mobileSettings: MobileSettingsOptions,
  oAuth: OAuthModuleOptions,
  payControl: PayControlModuleOptions,
  qrPayments: QrPaymentOptions,
  secondFactor: AdditionalAuthOptions,
  security: SecurityModuleOptions,
  technicalWork: TechnicalWorkModuleOptions,
  update: UpdateOptions,
  user: UserModuleOptions,
};

/**
 * Each section is optional and typed by its class's setOptions, so a bank lists only what differs
 * from the defaults.
 */
export type BankOptions = OptionSet<typeof classes>;

/**
 * Must run before the first service is created: every options class takes its part of the bank's settings. The others follow in
 * `initializeCabinetOptions`.
 */
export function initializeOptions(options: BankOptions): void {
  // Classes without a section in the set, such as `jsTracker` for velmoraOptions, are called as
  // well, with undefined.
  applyOptions(classes, options);
  // The page is read at this moment and not again later, so the meta element has to be in the
  // document before this function runs.
  AppSettings.setOptions({ authType: getAuthType() });
}

/** The server names the way to sign in in the page's head. */
function getAuthType(): AuthTypes {
  // Only a content that equals AuthTypes.OAuth exactly selects OAuth. A page without the element,
  // an empty content or an unknown word gives Session, so a wrong value never causes an error
  // here.
  return document.querySelector<HTMLMetaElement>('meta[name="log-in"]')?.content === AuthTypes.OAuth ? AuthTypes.OAuth : AuthTypes.Session;
}
