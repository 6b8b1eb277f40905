import { Injectable } from '@angular/core';
import { catchError, defer, forkJoin, map, Observable, of, switchMap, tap, throwError } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { HistoryService } from 'corvane/history/history.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';

/** What screens do with a document once the user has chosen it. So far: sign it and send it. */
@Injectable()
export class TemplateRouteResolver {
  constructor(
    private readonly _documentService: DocumentService,
    private readonly _signing: SigningFormManagerBaseService,
    private readonly _history: HistoryService,
    private readonly _modalService: IModalService,
  ) {}

  /** Yields true once the bank has the documents. A cancelled signature deletes them on request, and yields false then. */
  signAndSendDocument(documents?: DocumentIdentity | DocumentIdentity[] | null, deleteWhenCanceled = false): Observable<boolean | null> {
    const list = [documents ?? []].flat();
    if (!documents || !list.length) return of(null);
    return defer(() => this._signing.openSigning(documents, false, true)).pipe(
      catchError((error: unknown) => {
        this._modalService.showError(error);
        return throwError(() => error);
      }),
      switchMap((signed) => {
        if (signed) return this._send(documents);
        return deleteWhenCanceled
          ? forkJoin(list.map(({ Id }) => this._documentService.deleteDocumentById(Id!))).pipe(map(() => false))
          : [];
      }),
    );
  }

  /** Every list that shows the document reads it again. */
  chekSigned({ DocType, Id }: DocumentIdentity): void {
    this._history.updateDocument({ id: Id, docType: DocType });
  }

  private _send(documents: DocumentIdentity | DocumentIdentity[]): Observable<true> {
    return this._documentService.sendDocuments(documents).pipe(
      map((results) => {
        const failed = results.find(({ IsSuccess }) => !IsSuccess);
        if (failed) throw failed.ErrorModel;
        return true as const;
      }),
      tap(() => [documents].flat().forEach((document) => this.chekSigned(document))),
    );
  }
}
