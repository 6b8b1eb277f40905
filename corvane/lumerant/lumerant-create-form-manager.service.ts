/*
 * Sends the two requests that change the company's subscription: one stops the renewal, the other
 * files a claim to connect. They concern different services: the stop goes to the address for
 * checks of companies, the claim is for checks of people. The first is a direct post, while the
 * second goes through the common saving of documents.
 */
import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { catchError, map, Observable, throwError } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { LumerantEndPoints } from './lumerant.end-points';
import { LumerantOrderModel } from './lumerant-order.model';

/** The company's requests to the bank about the rating service. */
@Injectable({ providedIn: 'root' })
export class LumerantCreateFormManagerService {
  private readonly _writes = new NamedWrites();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _documents: DocumentService,
  ) {}

  /** Stops the renewal: the service then ends with the time that has been paid for. */
  getDisableProlongationModel(): Observable<void> {
    const stop = (headers: HttpHeaders) => this._request.postLocked(LumerantEndPoints.StopProlongation, {}, { headers });
    // The answer is read only for a possible refusal, and its content is dropped. catchError
    // stands after map, so it also casts whatever readAnswer throws.
    return this._writes.run('stop', stop).pipe(
      map((response) => void readAnswer(response)),
      catchError((failure) => throwError(() => ErrorModel.safeCast(failure))),
    );
  }

  /** `clientUuid` names the claim, so that a second try doesn't create a second claim. */
  saveClaim({ Id, Number }: AccountModel, clientUuid: string): Observable<DocumentIdentity> {
    const claim = new LumerantOrderModel();
    claim.AccId = Id;
    claim.AccNumber = Number;
    return this._documents
      .saveDocument(DocumentTypes.lumerant_emp_on, { ...claim.toDto(), clientUuid })
      .pipe(map((saved) => new DocumentIdentity(claim.DocModule, claim.DocType, saved.id)));
  }
}
