import { booleanAttribute, Directive, EventEmitter, Input, OnChanges, OnDestroy, Output } from '@angular/core';
import { catchError, EMPTY, finalize, Subscription } from 'rxjs';

import { applyDocumentAction } from 'corvane/document/apply-document-action';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { SigningDocData } from 'corvane/signing/signing-doc-data';
import { SigningService } from 'corvane/signing/signing.service';

/** What every item of the history is built on: a row of a list or, with `showDetails`, all that there is to tell. */
@Directive()
export class HistoryItemTransactionCorporateBaseComponent implements OnChanges, OnDestroy {
  @Input({ transform: booleanAttribute }) showDetails = false;
  /** An action has been done with the document. */
  @Output() readonly onAction = new EventEmitter<string>();

  Model?: TransactionListItemViewModel;
  /** An action is under way: another one would cross it. */
  IsActing = false;
  /** Nobody knows yet whether the user can sign. */
  LoadingSigningMenuItem = false;
  private _isOpened = false;
  private _loading?: Subscription;

  constructor(
    protected readonly _router: ITemplateRouteResolver,
    protected readonly _signing: SigningService,
  ) {}

  @Input() set model(model: TransactionListItemViewModel | undefined) {
    this.setModel(model);
  }

  /** The details stand open below the row. */
  get IsOpened(): boolean {
    return this._isOpened;
  }

  set IsOpened(isOpened: boolean) {
    this._isOpened = isOpened;
    this._readSignatures();
  }

  ngOnChanges(): void {
    this._readSignatures();
  }

  ngOnDestroy(): void {
    this._loading?.unsubscribe();
  }

  setModel(model?: TransactionListItemViewModel): void {
    this.Model = model;
  }

  /** Before a menu offers to sign. */
  loadCertificates(): void {
    const { Actions, Certificates, DocModule, DocType, Id } = this.Model ?? {};
    if (!this.Model || Certificates || !Actions?.some(({ Action }) => Action === 'sign_on_client')) return;
    const item = this.Model;
    this.LoadingSigningMenuItem = true;
    this._signing
      .getAvailableCertificates(new SigningDocData([Id ?? ''], DocModule, DocType))
      .pipe(
        catchError(() => EMPTY),
        finalize(() => (this.LoadingSigningMenuItem = false)),
      )
      .subscribe((certificates) => (item.Certificates = certificates));
  }

  /** "create" stands for a new document like this one. */
  toAction(action: string, event?: Event): void {
    event?.stopPropagation();
    event?.preventDefault();
    if (!this.Model || this.IsActing) return;
    if (action === DocumentActions.view) {
      this._router.toDetailDocument(this.Model);
      return;
    }
    // The stream of a deletion that the user declines never ends, so `IsActing` would stay set.
    this.IsActing = action !== DocumentActions.delete;
    applyDocumentAction(this._router, this.Model, action === 'create' ? 'copy' : action)
      .pipe(finalize(() => (this.IsActing = false)))
      .subscribe({
        next: (isDone) => isDone && this.onAction.emit(action),
        // The user has been told; what the document is now the page finds out.
        error: () => this.onAction.emit(action),
      });
  }

  private _readSignatures(): void {
    const { Id, Sign, SignStatus = DocumentSignStatuses.unknown } = this.Model ?? {};
    const isSigned = [DocumentSignStatuses.partial_signed, DocumentSignStatuses.signed].includes(SignStatus);
    if (!(this.showDetails || this.IsOpened) || !Id || Sign || !isSigned) return;
    this._loading?.unsubscribe();
    this._loading = this._signing
      .getSigns(Id)
      .pipe(catchError(() => EMPTY))
      .subscribe((signatures) => this.Model?.setSigns(signatures));
  }
}
