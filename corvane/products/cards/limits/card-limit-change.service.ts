import { Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { CardClaimFormManagerService } from '../claims/card-claim-form-manager.service';
import { DocumentCardLimitChangeModel } from '../claims/document-card-limit-change.model';
import { CardLimitChangeViewModel } from './card-limit-change.view-model';

/** Has a changed limit signed, and tells what the bank has made of it. */
@Injectable()
export class CardLimitChangeService extends CardClaimFormManagerService<CardLimitChangeViewModel> {
  /**
   * Yields the claim as the bank has carried it out; nothing for who gives up. Without a claim there is no more to tell than
   * `successOrderMessage`: it waits for others, or the bank has it and doesn't say what it has made of it.
   */
  change(form: CardLimitChangeViewModel): Observable<DocumentCardLimitChangeModel | undefined> {
    return this.applyAction(form, DocumentActions.save_and_sign).pipe(
      switchMap(() => (this.outcome === 'sent' ? this._readResult(form) : of(undefined))),
    );
  }

  private _readResult({ DocModule: docModule, DocType: docType, Id: ids }: CardLimitChangeViewModel) {
    return this._documentService.getDocumentByIds(new DocumentDetailsRequestModel({ docModule, docType, ids }), false).pipe(
      map(([claim]) => claim as DocumentCardLimitChangeModel | undefined),
      catchError(() => of(undefined)),
    );
  }
}
