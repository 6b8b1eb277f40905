import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';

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
    return checker.hasCorrAccount?.(control)
      ? { bikacc: { message: 'Это корреспондентский счёт банка. Укажите расчётный счёт: обычно он начинается с 40' } }
      : null;
  };
}

export function checkTwoControlsValueEqualValidator(checker: ControlsEqualityChecker): ValidatorFn {
  return () => checker.checkEqual();
}

export function checkTwoControlsValueNotEqualValidator(checker: ControlsInequalityChecker): ValidatorFn {
  return () => checker.checkNotEqual();
}
