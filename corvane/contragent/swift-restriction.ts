import { ValidatorFn } from '@angular/forms';

import { AppOptions } from 'corvane/app/app.options';
import { textOf } from 'corvane/core/forms/validation/validation.utils';

const validatorName = 'unavailableSwift';

/** The first characters of the SWIFT codes that payments in this currency can reach; undefined without a restriction. */
export function getAvailableSwiftCodes(currency?: string): string[] | undefined {
  return AppOptions.Instance.ForbiddenCurrenciesToOtherBankTransfer?.find((restricted) => restricted.currency === currency)
    ?.availableSwiftCodes;
}

/**
 * Payments in some currencies only reach banks with certain SWIFT codes. Pass the result to `addValidators`, and validate the
 * field anew when the currency changes. `getSwift` is for fields that contain the bank's name.
 */
export function restrictSwift(
  getCurrency: () => string | undefined,
  message: string,
  getSwift: (text: string) => string | undefined = (text) => text,
): ValidatorFn {
  const check: ValidatorFn = ({ value }) => {
    const available = getAvailableSwiftCodes(getCurrency());
    const swift = getSwift(textOf(value))?.toUpperCase();
    const isAllowed = !available || !swift || available.some((begin) => swift.startsWith(begin.toUpperCase()));
    return isAllowed ? null : { [validatorName]: { message } };
  };
  return Object.assign(check, { validatorName });
}
