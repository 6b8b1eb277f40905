import { Injectable } from '@angular/core';
import { FileTransfer, FileTransferError } from '@capacitor/file-transfer';
import { catchError, from, map, Observable, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { tryParseJson } from 'corvane/core/utils/string.utils';
import { FileEntry } from './file-entry';

/** Downloads files directly into the phone's storage, without the web view. */
@Injectable({ providedIn: 'root' })
export class FileTransferService {
  download(url: string, target: FileEntry, headers: Record<string, string>): Observable<FileEntry> {
    return from(FileTransfer.downloadFile({ url, path: target.nativeURL, method: 'GET', headers })).pipe(
      map(() => target),
      catchError((failure) => throwError(() => toErrorModel(failure))),
    );
  }
}

/** The plugin gives the body of a failed answer as a text, in the error itself or in its `data`. */
function toErrorModel(failure: Partial<FileTransferError> & { data?: Partial<FileTransferError> }): ErrorModel {
  const { httpStatus, body } = failure.data ?? failure;
  const error = new ErrorModel(tryParseJson(body));
  error.StatusCode = httpStatus;
  error.OriginError = failure;
  return error;
}
