import { Injectable } from '@angular/core';
import { Observable, of, Subject } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { DocumentEndingService } from '../document/document-ending.service';

/** Tells what has become of a claim about a card. */
@Injectable()
export class CardClaimEndingService {
  /** A claim has been made: what has become of the card stands at the top of its page. */
  readonly told$ = new Subject<void>();

  constructor(
    private readonly _ending: DocumentEndingService,
    private readonly _modals: IModalService,
  ) {}

  /** Yields when the page may make way: at once, unless the claim is signed but, as far as anybody knows, not sent. That can be made good from its result. */
  tell(
    { outcome, successOrderMessage }: Pick<DocumentFormManagerService, 'outcome' | 'successOrderMessage'>,
    claim: DocumentCreateFormViewModel,
  ): Observable<void> {
    this.told$.next();
    if (outcome === 'not_sent' || outcome === 'unknown') return this._ending.show(claim.toIdentity(), outcome);
    this._modals.showSuccess(successOrderMessage);
    return of(undefined);
  }
}
