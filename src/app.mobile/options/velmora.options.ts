import { BankOptions } from './initialize-options';
import { velmoraProductOptions } from './velmora-products.options';

export const velmoraOptions: BankOptions = {
  app: { useDictionaryCurrency: true },
  core: { httpRequestTimeout: 60, sendClientId: true, sendFingerprint: true },
  payControl: {
    appleItunesLink: 'https://apps.apple.com/ru/search?term=PayControl',
    googlePlayLink: 'https://play.google.com/store/search?q=PayControl&c=apps',
  },
  products: velmoraProductOptions,
  mobileSecurity: { mobile: { pinCodeAttempsRemaining: 3 } },
};
