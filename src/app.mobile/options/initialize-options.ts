import { AppOptions, IAppOptions } from 'corvane/app/app.options';
import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { ICoreOptions } from 'corvane/core/options/core.options';
import { IUpdateOptions, UpdateOptions } from 'corvane/mobile-native/update/update.options';
import { IPayControlOptions, PayControlModuleOptions } from 'corvane/pay-control/pay-control-module.options';
import { IProductModuleOptions, ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { IMobileSecurityModuleOptions, MobileSecurityModuleOptions } from 'corvane/security/options/mobile-security-module.options';

/** A bank's settings, by the options class that takes them. What is missing keeps its default. */
export interface BankOptions {
  app?: IAppOptions;
  core?: ICoreOptions;
  mobileSecurity?: IMobileSecurityModuleOptions;
  payControl?: IPayControlOptions;
  products?: IProductModuleOptions;
  update?: IUpdateOptions;
}

const bank = 'velmora';

const optionSets: Record<string, () => Promise<BankOptions>> = {
  velmora: () => import('./velmora.options').then(({ velmoraOptions }) => velmoraOptions),
};

/** Before the first service exists: every options class takes its part of the bank's settings. */
export async function initializeOptions(): Promise<void> {
  const options = await optionSets[bank]();
  AppOptions.setOptions(options.app);
  CoreModuleOptions.setOptions({ coreOptions: options.core });
  MobileSecurityModuleOptions.setOptions(options.mobileSecurity);
  PayControlModuleOptions.setOptions({ payControlOptions: options.payControl });
  ProductModuleOptions.setOptions(options.products);
  UpdateOptions.setOptions(options.update);
  AppSettings.setOptions({ authType: getAuthType() });
}

/** Whoever serves the page says in its head how users sign in. */
function getAuthType(): AuthTypes {
  return document.querySelector<HTMLMetaElement>('meta[name="log-in"]')?.content === AuthTypes.OAuth ? AuthTypes.OAuth : AuthTypes.Session;
}
