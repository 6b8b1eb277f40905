import { Injectable } from '@angular/core';
import { Observable, of, Subject } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentEndingService } from '../document/document-ending.service';

/** Tells the user how a claim about a card ended. */
@Injectable()
export class CardClaimEndingService {
  /** Emits when a claim has been made: the card's page then scrolls to its top, where the new state of the card stands. */
  readonly told$ = new Subject<void>();

  constructor(
    private readonly _ending: DocumentEndingService,
    private readonly _modals: IModalService,
  ) {}

  /**
   * Yields when the page may close: at once, or, if the signed claim may not have reached the bank, after the user has seen its result,
   * where it can be sent again.
   */
  tell(claim: DocumentCreateFormViewModel): Observable<void> {
    const { notice, outcome } = claim.run;
    this.told$.next();
    if (outcome === 'not_sent' || outcome === 'unknown') return this._ending.show(claim.toIdentity(), outcome);
    this._modals.showSuccess(notice);
    return of(undefined);
  }
}
