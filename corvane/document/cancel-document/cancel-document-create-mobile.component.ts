import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, Observable, of, Subject, switchMap, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isAtWork, isAwaitingOthers } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { describeAwaitingOthers } from 'corvane/document/form/document-outcome';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { CancelDocumentComponent } from './cancel-document.component';
import { DocumentCancelViewModel } from './document-cancel.view-model';
import { RevokedDocument, toRevokedDocument } from './revoked-document';

/** The document that asks for another one back. */
type CancelRequest = Required<Pick<DocumentIdentity, 'DocModule' | 'DocType' | 'Id'>> & Pick<DocumentIdentity, 'clientId'>;

/**
 * Asks the bank for a document back. The signing takes this modal's place on the screen, so whoever opened it hears of the
 * end through `onComplete` and `cancel`, not through the container.
 */
@Component({
  selector: 'cancel-document-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CancelDocumentComponent, CustomButtonComponent, LoaderComponent, TextAreaFormControlComponent, TranslatePipe],
  providers: [DocumentFormManagerService],
  templateUrl: './cancel-document-create-mobile.component.html',
  styleUrl: './cancel-document-create-mobile.component.scss',
})
export class CancelDocumentCreateMobileComponent extends ModalBaseComponent implements OnDestroy {
  /** The bank has the signed request; fails when the signing has. A request that has not left revokes nothing: that is a `cancel`. */
  readonly onComplete = new Subject<void>();

  Document?: RevokedDocument;
  Form?: DocumentCancelViewModel;
  isBusy = false;

  /** What is to be revoked. */
  private _revoked = new DocumentIdentity();
  private _isClosed = false;

  constructor(
    private readonly _documents: DocumentService,
    private readonly _products: ProductService,
    private readonly _manager: DocumentFormManagerService,
    private readonly _modals: IModalService,
  ) {
    super();
    // This modal sees to that itself: somebody else may have signed the request.
    _manager.UseDeleteOnCancel = false;
  }

  ngOnDestroy(): void {
    this._isClosed = true;
  }

  override initialize(document: DocumentIdentity): void {
    this.Form = new DocumentCancelViewModel(document.Id);
    const { DocModule, DocType, Id } = document;
    this._revoked = new DocumentIdentity(DocModule, DocType, Id, [], this._documents.companyId);
    this._read(this._revoked)
      .pipe(switchMap((found) => this._withAccount(found as DocumentTransferBaseModel)))
      .subscribe({
        next: (found) => (this.Document = found),
        error: (failure) => {
          this._modals.showError(failure);
          this.cancel.next(undefined);
        },
      });
  }

  revoke(): void {
    if (!this.Form || this.isBusy) return;
    this.Form.markAsTouched();
    if (this.Form.IsInvalid) return;
    this.isBusy = true;
    this._documents
      .cancelDocument(this.Form.toModel())
      .pipe(
        map(({ DocModule = DocumentModules.rozuvoz, DocType = DocumentTypes.request_cancel, Id = '' }): CancelRequest => {
          return { DocModule, DocType, Id, clientId: this._revoked.clientId };
        }),
        // The bank may answer with a request that was there, and that somebody has signed.
        switchMap((request) =>
          this._read(request).pipe(
            catchError(() => of(undefined)),
            map((found) => ({ request, found })),
          ),
        ),
      )
      .subscribe({
        next: ({ request, found }) => {
          // Who has closed the modal meanwhile wants nothing signed.
          if (this._isClosed) this._dropUnsigned(request).subscribe();
          else this._sign(request, found);
        },
        error: (failure) => {
          this.isBusy = false;
          if (!this._isClosed) this._modals.showError(failure);
        },
      });
  }

  private _sign(identity: CancelRequest, found?: DocumentBaseModel): void {
    if (isAwaitingOthers(found?.Actions)) {
      NotificationsService.showMessage(describeAwaitingOthers(true));
      this.cancel.next(undefined);
      return;
    }
    const request = new DocumentCreateFormViewModel(identity.DocType, identity.DocModule);
    request.Id = identity.Id;
    // The sending of the same request may have failed before: it has its signature then.
    const isSigned = found?.Status.SignStatus === DocumentSignStatuses.signed;
    this._manager
      .applyAction(request, isSigned ? DocumentActions.send : DocumentActions.sign_and_send, true)
      .pipe(switchMap(() => this._clearUp(identity)))
      .subscribe({
        next: () => {
          const { outcome, successOrderMessage } = this._manager;
          if (outcome === 'signed') NotificationsService.showMessage(successOrderMessage);
          if (outcome === 'sent') this.onComplete.next();
          else this.cancel.next(undefined);
        },
        error: (failure) => {
          this.onComplete.error(failure);
          this._dropUnsigned(identity).subscribe();
        },
      });
  }

  /** Leaves no request behind that its user has given up, or that comes too late: all it could do is fail. */
  private _clearUp(request: CancelRequest): Observable<unknown> {
    const { outcome } = this._manager;
    if (outcome === 'cancelled') return this._dropUnsigned(request);
    if (outcome !== 'not_sent') return of(undefined);
    return this._read(this._revoked).pipe(
      switchMap(({ Status }) => (isAtWork(Status.Status) ? of(undefined) : this._drop(request))),
      catchError(() => of(undefined)),
    );
  }

  /** One that somebody has signed, or may have, is theirs: it stays. */
  private _dropUnsigned(request: CancelRequest): Observable<unknown> {
    return this._read(request).pipe(
      switchMap(({ Status }) => (Status.SignStatus === DocumentSignStatuses.not_signed ? this._drop(request) : of(undefined))),
      catchError(() => of(undefined)),
    );
  }

  private _drop({ clientId, DocType, Id }: CancelRequest): Observable<unknown> {
    return this._documents.deleteDocumentById(Id, clientId).pipe(tap(() => this._manager.updateHistory({ Id, DocType })));
  }

  private _read({ clientId, DocModule, DocType, Id }: DocumentIdentity): Observable<DocumentBaseModel> {
    const request = new DocumentDetailsRequestModel({ docModule: DocModule, docType: DocType, ids: Id, clientId });
    return this._documents.getDocumentByIds(request, false).pipe(
      map(([document]) => {
        if (!document) throw ErrorModel.create('Документ не найден');
        return document;
      }),
    );
  }

  /** A document can be revoked although its account can't be read. */
  private _withAccount(document: DocumentTransferBaseModel): Observable<RevokedDocument> {
    const account = document.AccId
      ? this._products.getProductById(String(document.AccId), ProductTypes.Account).pipe(catchError(() => of(undefined)))
      : of(undefined);
    return account.pipe(map((found) => toRevokedDocument(document, found)));
  }
}
