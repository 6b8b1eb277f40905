import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { isAwaitingOthers, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';

/** `open` until the user has signed, `signed` while others still have to, `sent` when the bank has the step. */
export type StepState = 'open' | 'signed' | 'sent';

/** The documents of a claim's steps. */
@Injectable({ providedIn: 'root' })
export class StepDocumentsService {
  constructor(private readonly _documents: DocumentService) {}

  read(type: DocumentTypes, id?: DocumentId): Observable<DocumentBaseModel | undefined> {
    const request = new DocumentDetailsRequestModel({ docModule: DocumentModules.rozuvoz, docType: type, ids: id });
    return this._documents.getDocumentByIds(request, false).pipe(map(([paper]) => paper));
  }

  /** The actions left once somebody has signed; undefined before that. */
  readActions(type: DocumentTypes, id?: DocumentId): Observable<string[] | undefined> {
    return this.read(type, id).pipe(map((paper) => (paper?.Status.SignStatus ? paper.Actions : undefined)));
  }

  /** True once somebody has signed the document; false also if that can't be read. */
  isSigned(type: DocumentTypes, id: DocumentId): Observable<boolean> {
    return this.readActions(type, id).pipe(
      map((actions) => actions !== undefined),
      catchError(() => of(false)),
    );
  }

  /** If the state can't be read, the step counts as open, so that the user can still go to it. */
  readState(type: DocumentTypes, id?: DocumentId): Observable<StepState> {
    if (!id) return of('open');
    return this.read(type, id).pipe(
      map((paper) => (paper && !isWithAuthor(paper.Status.Status) ? 'sent' : isAwaitingOthers(paper?.Actions) ? 'signed' : 'open')),
      catchError(() => of('open' as const)),
    );
  }
}
