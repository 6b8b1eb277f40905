import { BankOptions } from './initialize-options';

export const velmoraOptions: BankOptions = {
  app: { useDictionaryCurrency: true },
  core: { httpRequestTimeout: 60, sendClientId: true, sendFingerprint: true },
  mobileSecurity: { mobile: { pinCodeAttempsRemaining: 3 } },
};
