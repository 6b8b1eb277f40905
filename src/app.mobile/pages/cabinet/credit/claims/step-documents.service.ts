import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isAwaitingOthers } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';

/** The documents that the bank makes for the steps of a claim. */
@Injectable({ providedIn: 'root' })
export class StepDocumentsService {
  constructor(private readonly _documents: DocumentService) {}

  /** The actions left once somebody has signed; undefined before that. */
  readActions(type: DocumentTypes, id?: DocumentId): Observable<string[] | undefined> {
    const request = new DocumentDetailsRequestModel({ docModule: DocumentModules.rozuvoz, docType: type, ids: id });
    return this._documents
      .getDocumentByIds(request, false)
      .pipe(map(([paper]) => (!paper || paper.Status.SignStatus === DocumentSignStatuses.not_signed ? undefined : paper.Actions)));
  }

  /** True when the user has signed and others still have to. If that can't be read, false, so that the user can open the step. */
  isAwaitingOthers(type: DocumentTypes, id?: DocumentId): Observable<boolean> {
    if (!id) return of(false);
    return this.readActions(type, id).pipe(
      map((actions) => isAwaitingOthers(actions)),
      catchError(() => of(false)),
    );
  }
}
