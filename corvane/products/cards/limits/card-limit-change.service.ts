import { Injectable } from '@angular/core';
import { map, Observable, of, switchMap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { CardClaimFormManagerService } from '../claims/card-claim-form-manager.service';
import { DocumentCardLimitChangeModel } from '../claims/document-card-limit-change.model';
import { CardLimitChangeViewModel } from './card-limit-change.view-model';

/** Has a changed limit signed, and tells what the bank has made of it. */
@Injectable()
export class CardLimitChangeService extends CardClaimFormManagerService<CardLimitChangeViewModel> {
  /** Yields the claim as the bank has carried it out; nothing for who gives up. */
  change(form: CardLimitChangeViewModel): Observable<DocumentCardLimitChangeModel> {
    return this.applyAction(form, DocumentActions.save_and_sign).pipe(
      // A claim that waits for others is told as such, and has no result yet.
      switchMap(() => (this.outcome === 'sent' ? of(form) : throwError(() => ErrorModel.create(this.successOrderMessage)))),
      switchMap(({ DocModule, DocType, Id }) =>
        this._documentService.getDocumentByIds(new DocumentDetailsRequestModel({ docModule: DocModule, docType: DocType, ids: Id }), false),
      ),
      map(([claim]) => claim as DocumentCardLimitChangeModel),
    );
  }
}
