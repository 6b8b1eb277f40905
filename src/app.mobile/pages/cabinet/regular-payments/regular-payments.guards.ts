import { inject } from '@angular/core';
import { CanMatchFn, Router } from '@angular/router';
import { catchError, map, of } from 'rxjs';

import { RegularPaymentModuleOptions } from 'corvane/regular-payment/regular-payment-module.options';
import { RegularPaymentsService } from 'corvane/regular-payment/regular-payments.service';

const isOffered = () => !RegularPaymentModuleOptions.instance.regularPaymentOptions.hideRegularPayments;
const toPayments = () => inject(Router).parseUrl('/cabinet/payments');

/** For the forms of a new regular payment. */
export const offersRegularPayments: CanMatchFn = () => isOffered() || toPayments();

/** A bank that offers no new ones still lists those that go on. Without any the page would be empty for ever. */
export const hasRegularPayments: CanMatchFn = () => {
  if (isOffered()) return true;
  const elsewhere = toPayments();
  return inject(RegularPaymentsService)
    .getContracts()
    .pipe(
      map(({ length }) => length > 0 || elsewhere),
      catchError(() => of(true)),
    );
};
