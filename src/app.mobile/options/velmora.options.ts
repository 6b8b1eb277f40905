/** The bank's settings, by the options class that takes them. */
export const velmoraOptions = {
  core: { httpRequestTimeout: 60, sendClientId: true, sendFingerprint: true },
};

export type BankOptions = typeof velmoraOptions;
