import { inject } from '@angular/core';
import { CanMatchFn, Router } from '@angular/router';
import { catchError, map, of } from 'rxjs';

import { RegularPaymentModuleOptions } from 'corvane/regular-payment/regular-payment-module.options';
import { RegularPaymentsService } from 'corvane/regular-payment/regular-payments.service';

/** For the forms of a new regular payment. */
export const offersRegularPayments = (): boolean => !RegularPaymentModuleOptions.instance.regularPaymentOptions.hideRegularPayments;

/** For the section. A bank that offers no new ones still lists those that go on. Without any the list would be empty for ever. */
export const hasRegularPayments: CanMatchFn = (_route, { length }) => {
  if (length > 1 || offersRegularPayments()) return true;
  const router = inject(Router);
  // Who has just ended the last one is led on without a word.
  const elsewhere = router.url.startsWith('/cabinet/regular-payments/') && router.parseUrl('/cabinet/payments');
  return inject(RegularPaymentsService)
    .getContracts()
    .pipe(
      map(({ length }) => length > 0 || elsewhere),
      catchError(() => of(true)),
    );
};
