import { Injectable } from '@angular/core';
import { filter, map, Observable, tap } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { CardParamViewModel } from './card-param.view-model';

/** Has the claims signed that reveal a card. */
@Injectable()
export class CardParamManagerService extends DocumentFormManagerService<CardParamViewModel> {
  /** Yields the claim once the bank has it; nothing for who gives up. */
  reveal(claim: CardParamViewModel): Observable<DocumentId> {
    return this.handleAction(claim, DocumentActions.save_and_sign).pipe(
      // The claim waits for other signatures: without a notice the user would sign again and again.
      tap(() => this.outcome === 'signed' && NotificationsService.showMessage(this.successOrderMessage)),
      filter((result) => result === DocumentActions.save_and_sign && claim.Id !== undefined),
      map(() => claim.Id!),
    );
  }
}
