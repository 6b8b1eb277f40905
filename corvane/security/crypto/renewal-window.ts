import dayjs from 'dayjs';

import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';

/** A certificate can be renewed shortly before its end and after it. If the period or the end isn't known, it always can. */
export function isRenewalOpen(validTo?: Date): boolean {
  const days = SecurityModuleOptions.Instance.CryptoLib.RegenCertDays;
  return !days || !validTo || !dayjs().isBefore(dayjs(validTo).subtract(days, 'day'), 'day');
}
