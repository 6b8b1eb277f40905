import { AppOptions, IAppOptions } from 'corvane/app/app.options';
import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { ICoreOptions } from 'corvane/core/options/core.options';
import { IUpdateOptions, UpdateOptions } from 'corvane/mobile-native/update/update.options';
import { IPayControlOptions, PayControlModuleOptions } from 'corvane/pay-control/pay-control-module.options';
import { IOAuthModuleOptions, OAuthModuleOptions } from 'corvane/security/oauth/oauth-module.options';
import { IMobileSecurityModuleOptions, MobileSecurityModuleOptions } from 'corvane/security/options/mobile-security-module.options';
import { ICryptoModuleOptions, CryptoModuleOptions } from 'corvane/security/crypto/request/crypto-module.options';
import { ISecurityModuleOptions, SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { bank } from './bank';

/** A bank's settings for the way in, by the options class that takes them. What is missing keeps its default. */
export interface BankOptions {
  app?: IAppOptions;
  core?: ICoreOptions;
  mobileSecurity?: IMobileSecurityModuleOptions;
  oAuth?: IOAuthModuleOptions;
  crypto?: ICryptoModuleOptions;
  payControl?: IPayControlOptions;
  security?: ISecurityModuleOptions;
  update?: IUpdateOptions;
}

const optionSets: Record<typeof bank, () => Promise<BankOptions>> = {
  velmora: () => import('./velmora.options').then(({ velmoraOptions }) => velmoraOptions),
};

/** Before the first service exists: every options class takes its part of the bank's settings. `initializeCabinetOptions` has the others. */
export async function initializeOptions(): Promise<void> {
  const options = await optionSets[bank]();
  AppOptions.setOptions(options.app);
  CoreModuleOptions.setOptions({ coreOptions: options.core });
  MobileSecurityModuleOptions.setOptions(options.mobileSecurity);
  OAuthModuleOptions.setOptions(options.oAuth);
  SecurityModuleOptions.setOptions(options.security);
  CryptoModuleOptions.setOptions(options.crypto);
  PayControlModuleOptions.setOptions({ payControlOptions: options.payControl });
  UpdateOptions.setOptions(options.update);
  AppSettings.setOptions({ authType: getAuthType() });
}

/** Whoever serves the page says in its head how users sign in. */
function getAuthType(): AuthTypes {
  return document.querySelector<HTMLMetaElement>('meta[name="log-in"]')?.content === AuthTypes.OAuth ? AuthTypes.OAuth : AuthTypes.Session;
}
