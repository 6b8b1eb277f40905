import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { BankOptions } from './velmora.options';

const bank = 'velmora';

const optionSets: Record<string, () => Promise<BankOptions>> = {
  velmora: () => import('./velmora.options').then(({ velmoraOptions }) => velmoraOptions),
};

/** Before the first service exists: every options class takes its part of the bank's settings. */
export async function initializeOptions(): Promise<void> {
  const options = await optionSets[bank]();
  CoreModuleOptions.setOptions({ coreOptions: options.core });
  AppSettings.setOptions({ authType: getAuthType() });
}

/** Whoever serves the page says in its head how users sign in. */
function getAuthType(): AuthTypes {
  return document.querySelector<HTMLMetaElement>('meta[name="log-in"]')?.content === AuthTypes.OAuth ? AuthTypes.OAuth : AuthTypes.Session;
}
