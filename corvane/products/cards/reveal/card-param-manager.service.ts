import { Injectable } from '@angular/core';
import { filter, map, Observable, tap } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { CardParamViewModel } from './card-param.view-model';

/** Signs the claims to show a card's number and code. */
@Injectable()
export class CardParamManagerService extends DocumentFormManagerService<CardParamViewModel> {
  /** Emits the claim's id when the bank has received it, and completes without a value when the user cancels. */
  reveal(claim: CardParamViewModel): Observable<DocumentId> {
    return this.handleAction(claim, DocumentActions.save_and_sign).pipe(
      // If the claim needs more signatures, say so: otherwise the user would sign again and again.
      tap(() => claim.run.outcome === 'signed' && NotificationsService.showMessage(claim.run.notice)),
      filter((result) => result === DocumentActions.save_and_sign && claim.Id !== undefined),
      map(() => claim.Id!),
    );
  }
}
