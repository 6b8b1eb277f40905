import { catchError, defaultIfEmpty, filter, forkJoin, map, Observable, of, Subject, switchMap, take, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { runNow } from 'corvane/core/utils/run-now';
import { chargeQuestion, differsFromCharge } from 'corvane/document/budget-signing/budget-signing.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentRoad } from 'corvane/document/document-road';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentReference, DocumentReferences } from 'corvane/document/i-template-route.resolver';
import { HistoryService } from 'corvane/history/history.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { DocumentDialog, tellFailure } from './document-dialog';
import { DocumentNews } from './document-news';
import { DocumentNavigation } from './document-navigation';

/** The outcome for the documents, and the refusal that has been shown to the user. */
interface Ending {
  outcome: DocumentOutcome;
  refusal?: ErrorModel;
}

/** Signs and sends documents, and removes signatures. */
export class DocumentSignatures {
  /** Emits when documents have been signed, or signed and sent. */
  readonly signed$ = new Subject<boolean>();

  private readonly _road: DocumentRoad;

  constructor(
    private readonly _documents: DocumentService,
    private readonly _signing: SigningFormManagerBaseService,
    private readonly _history: HistoryService,
    private readonly _dialog: DocumentDialog,
    private readonly _navigation: DocumentNavigation,
    private readonly _news: DocumentNews,
    private readonly _ignoreMismatch: (ids: DocumentId[]) => Observable<unknown>,
  ) {
    this._road = new DocumentRoad(_documents, _signing);
  }

  canSign(documents: DocumentReferences): boolean {
    if (Array.isArray(documents) || !documents.Model?.CheckCanSign || documents.Model.CanSignWhithoutEdit) return true;
    this.askToRenew(documents);
    return false;
  }

  askToRenew(document: DocumentReference): void {
    const question = { title: 'Время действия курса истекло', text: 'Обновите, пожалуйста, документ', yes: 'Продолжить' };
    this._dialog.modals.ask(question).subscribe((agrees) => agrees && this._navigation.toUpdate(document));
  }

  sign(documents: DocumentReferences): Observable<void> {
    return runNow(
      this._acceptCharge(documents).pipe(
        switchMap((isAccepted) => (isAccepted ? this._sign(documents) : of([]))),
        filter(({ length }) => length > 0),
        tap((signed) => {
          NotificationsService.showSuccess(Array.isArray(documents) ? 'Документы успешно подписаны.' : 'Документ успешно подписан.');
          this.signed$.next(true);
          if (!Array.isArray(documents)) return this._news.tellNext(documents, true);
          this._news.watchSeveral(signed, true);
        }),
        map(() => undefined),
      ),
    );
  }

  /** If the signature is cancelled or fails, the documents are deleted when `deleteWhenCanceled` is true. */
  signAndSend(references: DocumentReferences, deleteWhenCanceled: boolean): Observable<Ending> {
    // Stored now, as the user may switch the company or leave the page before the bank answers.
    const { companyId } = this._documents;
    const here = location.pathname;
    const documents = [references].flat().map(({ DocModule, DocType, Id, Model, clientId = companyId, page = here }) => {
      return { DocModule, DocType, Id, Model, clientId, page };
    });
    const giveUp = (refusal?: ErrorModel): Observable<Ending> =>
      (deleteWhenCanceled ? this._deleteAll(documents) : of(undefined)).pipe(
        catchError(() => of(undefined)),
        map(() => ({ outcome: 'cancelled', refusal })),
      );
    return this._acceptCharge(references).pipe(
      switchMap((isAccepted) => (isAccepted ? this._sign(documents, true) : of([]))),
      switchMap((signed) => (signed.length ? this.send(signed).pipe(tap(() => this.signed$.next(true))) : giveUp())),
      catchError(giveUp),
    );
  }

  /** Updates the lists whatever the outcome is. */
  send(documents: DocumentReferences): Observable<Ending> {
    return this._road.send(documents).pipe(
      tap(({ leftIds, outcome }) => {
        const list = [documents].flat();
        for (const docType of new Set(list.map(({ DocType }) => DocType))) this._history.updateDocument({ docType });
        const isLeft = ({ Id }: DocumentReference) => leftIds?.includes(String(Id)) ?? outcome === 'not_sent';
        const [first, ...others] = list.filter((document) => !isLeft(document));
        if (others.length) this._news.watchSeveral([first, ...others]);
        else if (first) this._history.checkStatusChange({ docIdentity: first, checkBalance: true });
      }),
    );
  }

  /** Removes the user's own signature. */
  remove(document: DocumentReference): Observable<void> {
    return runNow(
      this._signing.openSigning(document, true, true).pipe(
        take(1),
        filter((removed) => removed !== null),
        map(() => {
          this._history.updateDocument({ id: document.Id, docType: document.DocType });
          this._news.tellNext(document, false);
          NotificationsService.showSuccess('Подпись успешно удалена.');
        }),
        tellFailure(),
      ),
    );
  }

  /**
   * Asks before a tax payment is signed that differs from its charge, also before the second signature. For several documents the list has
   * already asked.
   */
  private _acceptCharge(documents: DocumentReferences): Observable<boolean> {
    if (Array.isArray(documents) || !differsFromCharge({ GisGmpStatus: documents.GisGmpStatus ?? documents.Model?.GisGmpStatus }))
      return of(true);
    return this._dialog.modals.ask(chargeQuestion).pipe(
      filter(Boolean),
      // The register may not have answered yet; the payment is signed anyway.
      switchMap(() => this._ignoreMismatch([documents.Id ?? '']).pipe(catchError(() => of(undefined)))),
      map(() => true),
      defaultIfEmpty(false),
    );
  }

  private _sign(documents: DocumentReferences, isSentNext = false): Observable<DocumentReference[]> {
    return this._road.sign(documents, isSentNext).pipe(
      tap({
        error: (failure) => {
          this._dialog.modals.showError(failure);
          // The bank may have signed them all the same; the lists show it when the connection is back.
          if (isLostAnswer(failure)) this._news.watchSeveral([documents].flat(), true);
        },
      }),
    );
  }

  private _deleteAll(documents: DocumentReferences): Observable<unknown> {
    return forkJoin([documents].flat().map(({ clientId, Id = '' }) => this._history.deleteDocument(Id, clientId)));
  }
}
