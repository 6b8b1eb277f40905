import { BankOptions } from './initialize-options';

export const velmoraOptions: BankOptions = {
  app: {
    callCenterPhone: '8 800 000-00-00',
    certificateExpirationWarning: 30,
    useDictionaryCurrency: true,
    webim: { location: 'business', limitHistoryMessages: 100 },
  },
  core: { coreOptions: { httpRequestTimeout: 60, sendClientId: true, sendFingerprint: true } },
  // Answers of a log-in with a second factor are no faults.
  logger: {
    loggingExclusions: [
      { status: 461, urlEndsWith: '/client/login' },
      { status: 401 },
      { status: 409, urlEndsWith: '/client/security/authentication/additional' },
      { status: 409, urlEndsWith: '/client/security/authentication/additional?restart=true' },
      { urlEndsWith: '/event' },
    ],
  },
  payControl: {
    payControlOptions: {
      appleItunesLink: 'https://apps.apple.com/ru/search?term=PayControl',
      googlePlayLink: 'https://play.google.com/store/search?q=PayControl&c=apps',
    },
  },
  // The numbers under which the bank keeps the kinds of crypto tokens.
  security: { cryptoLib: { rutokenId: '1', jacartaId: '2' } },
  mobileSecurity: { mobile: { pinCodeAttempsRemaining: 3 } },
};
