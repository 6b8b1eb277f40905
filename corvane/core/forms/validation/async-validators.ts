import { AsyncValidatorFn } from '@angular/forms';
import { catchError, map, Observable, of, take } from 'rxjs';

import { ChosenItem, isBlank } from './validation.utils';

/** What the deposits know: whether a deposit may be placed from an account right now. */
export interface DepositTimeCheck {
  checkCreateTime(accountNumber: string): Observable<{ Data: { isAllowed: boolean; errMsg: string } }>;
}

export const AsyncValidators = {
  /** A failed request leaves the field valid: the bank checks again when the deposit is opened. */
  validateCreateTimeDeposit(depositService: DepositTimeCheck, showError = true): AsyncValidatorFn {
    return ({ value }) => {
      if (isBlank(value)) return of(null);
      return depositService.checkCreateTime((value as ChosenItem & { Number: string }).Number).pipe(
        take(1),
        map(({ Data }) => (Data.isAllowed ? null : { noAllowedDepositCreateTime: { message: showError ? Data.errMsg : '' } })),
        catchError(() => of(null)),
      );
    };
  },
};
