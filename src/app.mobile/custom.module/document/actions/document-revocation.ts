/*
 * Revokes documents in two ways: a modal with its own component for ordinary and salary documents,
 * and a plain question for a regular statement. The private _revoke joins the modal's events into
 * one result stream, which emits once after the request has been sent and completes empty after a
 * cancellation or a failure. Callers therefore tell success by the value, as failures of the
 * request are shown here and not passed on.
 */
import { Type } from '@angular/core';
import { AsyncSubject, filter, Observable, Subject, switchMap, takeUntil } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { CancelDocumentCreateMobileComponent } from 'corvane/document/cancel-document/cancel-document-create-mobile.component';
import { CancelSalaryDocumentCreateMobileComponent } from 'corvane/document/cancel-document/cancel-salary-document-create-mobile.component';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentReference } from 'corvane/document/i-template-route.resolver';
import { HistoryService } from 'corvane/history/history.service';
import { DocumentDialog } from './document-dialog';

/** Asks the bank to revoke a document that it already has. */
export class DocumentRevocation {
  constructor(
    private readonly _documents: DocumentService,
    private readonly _history: HistoryService,
    private readonly _dialog: DocumentDialog,
  ) {}

  revoke(document: DocumentReference): Observable<void> {
    return this._revoke(CancelDocumentCreateMobileComponent, document);
  }

  revokeSalary(document: DocumentReference): Observable<void> {
    return this._revoke(CancelSalaryDocumentCreateMobileComponent, document);
  }

  /**
   * A refusal is dropped by the filter, so the request is made only after a yes. The method
   * subscribes by itself and returns nothing, so the caller can't wait for the end.
   */
  revokeRegularStatement(id: DocumentId): void {
    const { modals } = this._dialog;
    const text = 'Вы действительно хотите отклонить заявление на регулярную выписку?';
    modals
      .ask({ title: 'Отклонить заявление', text })
      .pipe(
        filter(Boolean),
        switchMap(() => this._documents.cancelSatementOrder(id)),
      )
      .subscribe({
        next: () => {
          this._history.toDocumentListChange();
          modals.showSuccess('Заявление на регулярную выписку успешно отклонено');
        },
        error: (failure) => modals.showError(failure),
      });
  }

  private _revoke(component: Type<CancelDocumentCreateMobileComponent>, document: DocumentReference): Observable<void> {
    // An AsyncSubject gives out its last value only on completion, also to those who subscribe
    // later. A caller may thus subscribe after the modal has already finished.
    const result = new AsyncSubject<void>();
    const container = this._dialog.modals.showModal(component);
    const { instance, onDestroy } = container.InnerComponent;
    const replaced = new Subject<void>();
    // The method was taken out of its object by destructuring, so call gives it back its this.
    onDestroy?.call(container.InnerComponent, () => replaced.next());
    // Closing may also complete the result through onClose; a second completion has no effect.
    const close = () => {
      container.close();
      result.complete();
    };
    // The document and the handlers are in place before the container opens at the end.
    instance.initialize(document);
    instance.cancel.subscribe(close);
    // The signature's sheet replaces the modal, so closing the container no longer means that the user has cancelled.
    container.onClose.pipe(takeUntil(replaced)).subscribe(() => result.complete());
    instance.onComplete.subscribe({
      next: () => {
        NotificationsService.showSuccess('Запрос успешно отправлен');
        this._history.checkStatusChange({ docIdentity: document, checkBalance: true });
        // Has to come before close, which completes the result: a value sent after completion is
        // lost and success would look like a cancellation.
        result.next();
        close();
      },
      // The result completes without a value, so to the caller this equals a cancellation.
      error: (failure) => {
        NotificationsService.showError(ErrorModel.safeCast(failure));
        result.complete();
      },
      // If the component ends without a value, the caller's stream ends too instead of waiting on.
      complete: () => result.complete(),
    });
    void container.open();
    return result.asObservable();
  }
}
