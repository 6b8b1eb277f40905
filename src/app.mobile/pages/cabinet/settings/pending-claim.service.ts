import { Injectable, OnDestroy } from '@angular/core';
import { catchError, EMPTY, Observable, switchMap } from 'rxjs';

import { keepForCompany } from 'corvane/core/storage/company-holder';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { HistoryService } from 'corvane/history/history.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

/**
 * The claim that the bank has made of codes which nobody can enter twice. Who gives up its signature can sign it again; a page
 * provides this for itself, and what is unsigned goes with it.
 */
@Injectable()
export class PendingClaimService implements OnDestroy {
  /** The page may be kept while the user goes on to another company, which has no such claim. */
  private readonly _waiting = keepForCompany<DocumentIdentity | undefined>(() => undefined);

  constructor(
    private readonly _documents: ITemplateRouteResolver,
    private readonly _ending: DocumentEndingService,
    private readonly _history: HistoryService,
  ) {}

  get isWaiting(): boolean {
    return Boolean(this._waiting.value);
  }

  ngOnDestroy(): void {
    const { Id } = this._waiting.value ?? {};
    if (Id === undefined) return;
    this._history
      .deleteDocument(Id)
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }

  /** Yields once the user has read the result; who gives up hears nothing. */
  sign(claim = this._waiting.value): Observable<void> {
    if (!claim) return EMPTY;
    this._waiting.value = claim;
    return this._documents.signAndSend(claim).pipe(
      switchMap((outcome) => {
        if (outcome === 'cancelled') return EMPTY;
        this._waiting.value = undefined;
        return this._ending.show(claim, outcome);
      }),
    );
  }
}
