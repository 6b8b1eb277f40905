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
}
