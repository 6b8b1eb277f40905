import { inject } from '@angular/core';
import { defer, map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentService } from 'corvane/document/document.service';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';

/** The bank's commission for a stored transfer; it is only asked for when somebody subscribes. Fails if the bank can't calculate it. */
export function findCommission(transfer: DocumentBaseModel): Observable<number> {
  const documents = inject(DocumentService);
  return defer(() => documents.getCommission(transfer)).pipe(
    map(({ Amount, Success }) => {
      if (!Success) throw ErrorModel.create('Ошибка расчета комиссии');
      return Amount;
    }),
  );
}
