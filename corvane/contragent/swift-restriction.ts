import { ValidatorFn } from '@angular/forms';

import { AppOptions } from 'corvane/app/app.options';
import { textOf } from 'corvane/core/forms/validation/validation.utils';

const validatorName = 'unavailableSwift';

/** How the codes of the banks begin that a currency reaches; nothing where it reaches all of them. */
export function getAvailableSwiftCodes(currency?: string): string[] | undefined {
  return AppOptions.Instance.ForbiddenCurrenciesToOtherBankTransfer?.find((restricted) => restricted.currency === currency)
    ?.availableSwiftCodes;
}

/**
 * Some currencies reach only banks whose SWIFT codes begin in certain ways. For `addValidators`: the currency may change, so
 * whoever changes it has the field checked anew. `getSwift` is for fields that hold the bank's name.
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
