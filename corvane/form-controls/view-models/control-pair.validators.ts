import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';

import { withoutBlanks } from 'corvane/core/forms/validation/validation.utils';
import { isSingleTreasuryAccount } from 'corvane/core/utils/account-number.utils';

/** Knows the controls of an account number and a BIC, and whether their values match. */
export interface AccountBikChecker {
  check(): boolean;
  /** Whether this control is the account's, and holds the correspondent account of a bank in place of its client's. */
  hasCorrAccount?(control: AbstractControl): boolean;
}

export interface ControlsEqualityChecker {
  checkEqual(): ValidationErrors | null;
}

export interface ControlsInequalityChecker {
  checkNotEqual(): ValidationErrors | null;
}

export function regCheckSummBikAccountValidator(checker: AccountBikChecker): ValidatorFn {
  return (control) => {
    if (!checker.check()) return { bikacc: {} };
    if (!checker.hasCorrAccount?.(control)) return null;
    const message = isSingleTreasuryAccount(withoutBlanks(control.value))
      ? 'Это единый казначейский счёт. Укажите казначейский счёт: он начинается с 03'
      : 'Это корреспондентский счёт банка. Укажите расчётный счёт: обычно он начинается с 40';
    return { bikacc: { message } };
  };
}

export function checkTwoControlsValueEqualValidator(checker: ControlsEqualityChecker): ValidatorFn {
  return () => checker.checkEqual();
}

export function checkTwoControlsValueNotEqualValidator(checker: ControlsInequalityChecker): ValidatorFn {
  return () => checker.checkNotEqual();
}
