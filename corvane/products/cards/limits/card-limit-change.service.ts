import { Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { isAtWork } from 'corvane/document/core/document-statuses';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { CardClaimFormManagerService } from '../claims/card-claim-form-manager.service';
import { DocumentCardLimitChangeModel } from '../claims/document-card-limit-change.model';
import { CardLimitChangeViewModel } from './card-limit-change.view-model';

/** Saves, signs and sends a changed limit, and returns the bank's result. */
@Injectable()
export class CardLimitChangeService extends CardClaimFormManagerService<CardLimitChangeViewModel> {
  /**
   * Emits the claim with the bank's result, and completes without a value when the user cancels. Emits undefined when the claim still
   * needs other signatures or its result is unknown: the page then shows the run's notice.
   */
  change(form: CardLimitChangeViewModel): Observable<DocumentCardLimitChangeModel | undefined> {
    return this.applyAction(form, DocumentActions.save_and_sign).pipe(
      switchMap(() => (form.run.outcome === 'sent' ? this._readResult(form) : of(undefined))),
    );
  }

  private _readResult({ DocModule: docModule, DocType: docType, Id: ids }: CardLimitChangeViewModel) {
    return this._documentService.getDocumentByIds(new DocumentDetailsRequestModel({ docModule, docType, ids }), false).pipe(
      map(([claim]) => claim as DocumentCardLimitChangeModel | undefined),
      map((claim) => (claim && isOpen(claim) ? undefined : claim)),
      catchError(() => of(undefined)),
    );
  }
}

/** The bank still works on the claim, and hasn't refused any part of it so far. */
function isOpen({ IsLimitChangedDay, IsLimitChangedMonth, Status }: DocumentCardLimitChangeModel): boolean {
  return isAtWork(Status.Status) && IsLimitChangedDay && IsLimitChangedMonth;
}
