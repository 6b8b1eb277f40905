/*
 * Fetches the purpose wordings for one self-collection and posts the claim that changes a purpose.
 * Both calls name the company of the operation or claim through nameCompanies, and both pass the
 * response through readAnswer before using it. Saving also changes state outside this service: the
 * claim receives its new id, and the history is told of the document.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { HistoryService } from 'corvane/history/history.service';
import { nameCompanies } from 'corvane/history/statements/name-companies';
import { StatementEndPoints } from 'corvane/statement/statement.end-points';
import type { ChangePurposeClaim } from './change-purpose.claim';
import type { SelfInkassOperation } from './self-inkass-operation.model';

/** The parts of a purpose; the company only chooses the middle one. */
export interface PurposePartsDto {
  ground1: string;
  descriptions: { code: string; description: string }[];
  ground3: string;
}

/** The purposes of self-collections, and the claims to change them. */
@Injectable({ providedIn: 'root' })
export class SelfCollectionService {
  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _documents: DocumentService,
    private readonly _history: HistoryService,
  ) {}

  getPurposeParts({ Id, clientId }: SelfInkassOperation): Observable<PurposePartsDto> {
    return this._request
      .getLocked(StatementEndPoints.SelfCollectionPurposes, { params: { id: Id }, ...nameCompanies(clientId) })
      .pipe(map((response) => readAnswer<PurposePartsDto>(response)));
  }

  save(claim: ChangePurposeClaim): Observable<DocumentIdentity> {
    const url = this._documents.getDocTypeString(claim.DocType);
    return this._request.post(url, claim.toDto(), nameCompanies(claim.clientId)).pipe(
      map((response) => {
        // The id has to be on the claim first, as the history update below reads claim.Id. If
        // readAnswer throws, map hands the error to the subscriber, and neither the claim nor the
        // history is changed.
        claim.Id = readAnswer<{ id: string }>(response).id;
        this._history.updateDocument({ id: claim.Id, docType: claim.DocType });
        return claim.toIdentity();
      }),
    );
  }
}
