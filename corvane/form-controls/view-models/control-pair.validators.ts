import { ValidationErrors, ValidatorFn } from '@angular/forms';

/** Knows the controls of an account number and a BIC, and whether their values match. */
export interface AccountBikChecker {
  check(): boolean;
}

export interface ControlsEqualityChecker {
  checkEqual(): ValidationErrors | null;
}

export interface ControlsInequalityChecker {
  checkNotEqual(): ValidationErrors | null;
}

export function regCheckSummBikAccountValidator(checker: AccountBikChecker): ValidatorFn {
  return () => (checker.check() ? null : { bikacc: {} });
}

export function checkTwoControlsValueEqualValidator(checker: ControlsEqualityChecker): ValidatorFn {
  return () => checker.checkEqual();
}

export function checkTwoControlsValueNotEqualValidator(checker: ControlsInequalityChecker): ValidatorFn {
  return () => checker.checkNotEqual();
}
