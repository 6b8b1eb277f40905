import { inject } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { CurrencyControlService } from '../currency-control.service';
import type { DealpassChangeOrderModel } from './dealpass-change-order.model';

/** Adds the ground in words, as a stored deregistration only contains its code. */
export function nameGround<T extends DealpassChangeOrderModel>(claim: T): Observable<T> {
  if (!claim.GroundCode) return of(claim);
  return inject(CurrencyControlService)
    .getDealPassCloseGroundList()
    .pipe(
      map((grounds) => Object.assign(claim, { GroundName: grounds.find(({ code }) => code === claim.GroundCode)?.name })),
      catchError(() => of(claim)),
    );
}
