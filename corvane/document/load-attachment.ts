import { map, mergeMap, Observable, throwError } from 'rxjs';

import { isBankAddress } from 'corvane/app/is-bank-address';
import type { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { refuseErrorBody } from 'corvane/core/http-requests/refuse-error';
import type { AttachmentModel } from './models/attachment.model';

export type StoredAttachment = Pick<AttachmentModel, 'FileName' | 'Type' | 'URI'>;

/** Loads a stored file, so that a form can send it again. */
export function loadAttachment(request: AuthorizedRequestService, { FileName = '', Type, URI = '' }: StoredAttachment): Observable<File> {
  // The request contains the user's authorisation, so it may only go to the bank.
  if (!isBankAddress(URI)) return throwError(() => ErrorModel.create('Этот файл лежит не на сервере банка'));
  return request.getLocked(URI, { responseType: 'blob', withCredentials: true }).pipe(
    mergeMap(refuseErrorBody),
    map(({ Data }) => new File([Data as Blob], FileName, { type: Type ?? (Data as Blob).type, lastModified: Date.now() })),
  );
}
