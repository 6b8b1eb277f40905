import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, Observable, of, Subject, switchMap, takeUntil } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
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

  private readonly _gone = new Subject<void>();

  constructor(
    private readonly _documents: DocumentService,
    private readonly _products: ProductService,
    private readonly _manager: DocumentFormManagerService,
    private readonly _modals: IModalService,
  ) {
    super();
    this._manager.UseDeleteOnCancel = true;
  }

  ngOnDestroy(): void {
    this._gone.next();
  }

  override initialize({ DocModule, DocType, Id }: DocumentIdentity): void {
    this.Form = new DocumentCancelViewModel(Id);
    const request = new DocumentDetailsRequestModel({ docModule: DocModule, docType: DocType, ids: Id });
    this._documents
      .getDocumentByIds(request, false)
      .pipe(switchMap(([document]) => this._withAccount(document as DocumentTransferBaseModel)))
      .subscribe({
        next: (document) => (this.Document = document),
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
        switchMap((request) => this._isSigned(request).pipe(map((isSigned) => ({ request, isSigned })))),
        // Who has closed the modal meanwhile wants nothing signed.
        takeUntil(this._gone),
      )
      .subscribe({
        next: ({ request, isSigned }) => this._send(request, isSigned),
        error: (failure) => {
          this.isBusy = false;
          this._modals.showError(failure);
        },
      });
  }

  /** The sending of the same request may have failed before: it has its signature then. */
  private _isSigned({ DocModule, DocType, Id }: DocumentIdentity): Observable<boolean> {
    return this._documents
      .getDocumentByIds(new DocumentDetailsRequestModel({ docModule: DocModule, docType: DocType, ids: Id }), false)
      .pipe(
        map(([request]) => request?.Status.SignStatus === DocumentSignStatuses.signed),
        catchError(() => of(false)),
      );
  }

  /** Who gives up the signature has revoked nothing, and the request goes. */
  private _send({ DocModule, DocType, Id }: DocumentIdentity, isSigned: boolean): void {
    const request = new DocumentCreateFormViewModel(DocType ?? DocumentTypes.request_cancel, DocModule ?? DocumentModules.rozuvoz);
    request.Id = Id;
    request.IsCreatedHere = !isSigned;
    this._manager.applyAction(request, isSigned ? DocumentActions.send : DocumentActions.sign_and_send, true).subscribe({
      next: () => {
        const { outcome, successOrderMessage } = this._manager;
        if (outcome === 'signed') NotificationsService.showMessage(successOrderMessage);
        if (outcome === 'sent') this.onComplete.next();
        else this.cancel.next(undefined);
      },
      error: (failure) => this.onComplete.error(failure),
    });
  }

  /** An account that can't be read keeps nobody from revoking. */
  private _withAccount(document: DocumentTransferBaseModel): Observable<RevokedDocument> {
    const account = document.AccId
      ? this._products.getProductById(String(document.AccId), ProductTypes.Account).pipe(catchError(() => of(undefined)))
      : of(undefined);
    return account.pipe(map((found) => toRevokedDocument(document, found)));
  }
}
