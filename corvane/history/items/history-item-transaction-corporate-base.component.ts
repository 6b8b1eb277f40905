import { booleanAttribute, Directive, EventEmitter, Input, OnChanges, OnDestroy, Output } from '@angular/core';
import { catchError, EMPTY, finalize, Subscription } from 'rxjs';

import { applyDocumentAction } from 'corvane/document/apply-document-action';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { SigningDocData } from 'corvane/signing/signing-doc-data';
import { SigningService } from 'corvane/signing/signing.service';

/** Base of all items of the history. They are shown as a row of a list or, with `showDetails`, in full. */
@Directive()
export class HistoryItemTransactionCorporateBaseComponent implements OnChanges, OnDestroy {
  @Input({ transform: booleanAttribute }) showDetails = false;
  /** Emits the action after it has been done. */
  @Output() readonly onAction = new EventEmitter<string>();

  Model?: TransactionListItemViewModel;
  /** An action is running, and no other may start. */
  IsActing = false;
  /** The app is still finding out whether the user can sign. */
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

  /** The details are open below the row. */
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

  /** Called when the menu opens, as it must know whether the user can sign. */
  loadCertificates(): void {
    const { Actions, Certificates, DocModule, DocType, Id } = this.Model ?? {};
    if (!this.Model || Certificates || !Actions?.some(({ Action }) => Action === DocumentActions.sign_on_client)) return;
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

  /** "create" makes a copy of the document. */
  toAction(action: string, event?: Event): void {
    event?.stopPropagation();
    event?.preventDefault();
    if (!this.Model || this.IsActing) return;
    if (action === DocumentActions.view) {
      this._router.toDetailDocument(this.Model);
      return;
    }
    // When the user declines a deletion, its stream never ends, and `IsActing` would stay true.
    this.IsActing = action !== DocumentActions.delete;
    applyDocumentAction(this._router, this.Model, action === DocumentActions.create ? DocumentActions.copy : action)
      .pipe(finalize(() => (this.IsActing = false)))
      .subscribe({
        next: (isDone) => isDone && this.onAction.emit(action),
        // The user has seen the error. The page is told all the same, so that it reads the document's present state.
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
