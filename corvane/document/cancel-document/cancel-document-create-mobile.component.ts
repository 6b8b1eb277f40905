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
import { DocumentStatuses, hasFailed, isAwaitingOthers } from 'corvane/document/core/document-statuses';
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
import { SigningService } from 'corvane/signing/signing.service';
import { CancelDocumentComponent } from './cancel-document.component';
import { DocumentCancelViewModel } from './document-cancel.view-model';
import { RevokedDocument, toRevokedDocument } from './revoked-document';

/** The request to revoke another document; it is a document itself. */
type CancelRequest = Required<Pick<DocumentIdentity, 'DocModule' | 'DocType' | 'Id'>> & Pick<DocumentIdentity, 'clientId'>;

/**
 * Asks the bank to revoke a document. The signing takes this modal's place on the screen, so callers must listen to `onComplete` and
 * `cancel` instead of the container's closing.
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
  /**
   * Emits when the bank has got the signed request, and fails when the signing fails. If the request wasn't sent, `cancel`
   * emits instead.
   */
  readonly onComplete = new Subject<void>();

  Document?: RevokedDocument;
  Form?: DocumentCancelViewModel;
  isBusy = false;

  /** The document to revoke. */
  private _revoked = new DocumentIdentity();
  private _isClosed = false;

  constructor(
    private readonly _documents: DocumentService,
    private readonly _products: ProductService,
    private readonly _manager: DocumentFormManagerService,
    private readonly _modals: IModalService,
    private readonly _signing: SigningService,
  ) {
    super();
    // This modal deletes the request itself, as it must first check whether somebody else has signed it.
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
        // The bank may return an existing request, which somebody may have signed already.
        switchMap((request) =>
          this._read(request).pipe(
            // Some banks list the same actions for everybody, whoever has signed.
            switchMap((found) => this._signing.checkPartialSigns(found)),
            catchError(() => of(undefined)),
            map((found) => ({ request, found })),
          ),
        ),
      )
      .subscribe({
        next: ({ request, found }) => {
          // The user has closed the modal meanwhile, so the request isn't signed.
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
    // If an earlier attempt failed only while sending, the request is already signed.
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

  /** Deletes the request when the user has cancelled, or when the bank has already finished with the document. */
  private _clearUp(request: CancelRequest): Observable<unknown> {
    const { outcome } = this._manager;
    if (outcome === 'cancelled') return this._dropUnsigned(request);
    if (outcome !== 'not_sent') return of(undefined);
    return this._read(this._revoked).pipe(
      // A payment that waits for its day can still be revoked, by somebody who may send the request.
      switchMap(({ Status: { Status } }) => (Status === DocumentStatuses.end || hasFailed(Status) ? this._drop(request) : of(undefined))),
      catchError(() => of(undefined)),
    );
  }

  /** Deletes the request, unless somebody has signed it or that can't be found out. */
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

  /** Without the account when it can't be read, as it isn't needed for the revocation. */
  private _withAccount(document: DocumentTransferBaseModel): Observable<RevokedDocument> {
    const account = document.AccId
      ? this._products.getProductById(String(document.AccId), ProductTypes.Account).pipe(catchError(() => of(undefined)))
      : of(undefined);
    return account.pipe(map((found) => toRevokedDocument(document, found)));
  }
}
