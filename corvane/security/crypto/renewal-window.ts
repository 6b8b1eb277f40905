import dayjs from 'dayjs';

import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';

/** A certificate is renewed shortly before its end, or after it. Without a window, or without a known end, at any time. */
export function isRenewalOpen(validTo?: Date): boolean {
  const days = SecurityModuleOptions.Instance.CryptoLib.RegenCertDays;
  return !days || !validTo || !dayjs().isBefore(dayjs(validTo).subtract(days, 'day'), 'day');
}
