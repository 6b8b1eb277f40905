import { inject } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import type { Obstacle } from 'corvane/document/kinds/signing-terms';
import { SbpB2bService } from '../sbp-b2b.service';

/** Unknown, paid or closed, and out of date. */
const codeIsOver = [404, 409, 410];

/** The reason if the QR code can't be paid any more. A payment belongs to its code, so there is no way to change or copy it. */
export function findCodeObstacle(code = ''): Observable<Obstacle> {
  return inject(SbpB2bService)
    .getPaymentInfo(code)
    .pipe(
      map(() => undefined),
      catchError((failure: unknown) => {
        const isOver = codeIsOver.includes(ErrorModel.safeCast(failure).StatusCode ?? 0);
        return of(isOver ? 'QR-код уже оплачен или больше не действует. Попросите у получателя новый' : undefined);
      }),
    );
}
