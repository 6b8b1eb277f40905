import { Injectable, OnDestroy } from '@angular/core';
import { catchError, EMPTY, finalize, Observable, switchMap } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { keepForCompany } from 'corvane/core/storage/company-holder';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { HistoryService } from 'corvane/history/history.service';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

/**
 * Keeps a claim that the bank has created after the user entered codes, which can't be used twice. If the user cancels the signature, they
 * can sign the same claim again. Each page provides its own instance; an unsigned claim is deleted when the page ends.
 */
@Injectable()
export class PendingClaimService implements OnDestroy {
  /** Per company, as the page may be kept alive while the user switches to another one. */
  private readonly _waiting = keepForCompany<DocumentIdentity | undefined>(() => undefined);

  private _isSigning = false;
  /** The page has ended, so the user can't come back to sign. */
  private _isOver = false;
  /** If the user leaves while the bank checks the code, they are asked to sign when they come back to this page. */
  private readonly _page = new OpenPage();

  constructor(
    private readonly _documents: ITemplateRouteResolver,
    private readonly _ending: DocumentEndingService,
    private readonly _history: HistoryService,
    private readonly _notices: CompanyNoticesService,
  ) {}

  get isWaiting(): boolean {
    return Boolean(this._waiting.value);
  }

  ngOnDestroy(): void {
    this._isOver = true;
    if (!this._isSigning) this._drop();
  }

  /** Yields when the user has read the result, and nothing if they cancel. A signed claim is sent even if the page closes. */
  sign(claim = this._waiting.value): Observable<void> {
    if (!claim || this._isSigning) return EMPTY;
    this._waiting.value = Object.assign(claim, { page: this._page.path });
    this._isSigning = true;
    const work = this._notices.follow();
    return runNow(
      this._documents.signAndSend(claim).pipe(
        finalize(() => (this._isSigning = false)),
        switchMap((outcome) => {
          if (outcome === 'cancelled') {
            if (this._isOver) this._drop();
            return EMPTY;
          }
          this._waiting.value = undefined;
          return this._ending.showOrTell(claim, outcome, this._page, work);
        }),
      ),
    );
  }

  private _drop(): void {
    const { Id } = this._waiting.value ?? {};
    if (Id === undefined) return;
    this._history
      .deleteDocument(Id)
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }
}
