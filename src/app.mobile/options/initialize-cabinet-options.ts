import dayjs from 'dayjs';
import 'dayjs/locale/ru';

import { IProductModuleOptions, ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { ISigningModuleOptions, SigningModuleOptions } from 'corvane/signing/signing-module.options';
import { bank } from './bank';

/** A bank's settings for what stands behind the log-in. */
export interface CabinetOptions {
  products?: IProductModuleOptions;
  signing?: ISigningModuleOptions;
}

const optionSets: Record<typeof bank, () => Promise<CabinetOptions>> = {
  velmora: () => import('./velmora-cabinet.options').then(({ velmoraCabinetOptions }) => velmoraCabinetOptions),
};

/** Before the cabinet's first service exists. They load with the cabinet, so that the sign-in page doesn't wait for them. */
export async function initializeCabinetOptions(): Promise<void> {
  // Weeks begin on Monday and months have Russian names, which the screens translate.
  dayjs.locale('ru');
  const options = await optionSets[bank]();
  ProductModuleOptions.setOptions(options.products);
  SigningModuleOptions.setOptions(options.signing);
}
