import { ValidatorFn } from '@angular/forms';

import { AppOptions } from 'corvane/app/app.options';
import { textOf } from 'corvane/core/forms/validation/validation.utils';

const validatorName = 'unavailableSwift';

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
    const restriction = AppOptions.Instance.ForbiddenCurrenciesToOtherBankTransfer?.find(({ currency }) => currency === getCurrency());
    const swift = getSwift(textOf(value))?.toUpperCase();
    const isAllowed = !restriction || !swift || restriction.availableSwiftCodes.some((begin) => swift.startsWith(begin.toUpperCase()));
    return isAllowed ? null : { [validatorName]: { message } };
  };
  return Object.assign(check, { validatorName });
}
