import { booleanAttribute, Directive, EventEmitter, Input, OnChanges, OnDestroy, Output } from '@angular/core';
import { catchError, EMPTY, Subscription } from 'rxjs';
import { applyDocumentAction } from 'corvane/document/apply-document-action';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { SigningService } from 'corvane/signing/signing.service';

/** What every item of the history is built on: a row of a list or, with `showDetails`, all that there is to tell. */
@Directive()
export class HistoryItemTransactionCorporateBaseComponent implements OnChanges, OnDestroy {
  @Input({ transform: booleanAttribute }) showDetails = false;
  /** An action has been done with the document. */
  @Output() readonly onAction = new EventEmitter<string>();

  Model?: TransactionListItemViewModel;
  private _loading?: Subscription;

  constructor(
    protected readonly _router: ITemplateRouteResolver,
    protected readonly _signing: SigningService,
  ) {}

  @Input() set model(model: TransactionListItemViewModel | undefined) {
    this.setModel(model);
  }

  ngOnChanges(): void {
    const { Id, Sign, SignStatus = DocumentSignStatuses.unknown } = this.Model ?? {};
    const isSigned = [DocumentSignStatuses.partial_signed, DocumentSignStatuses.signed].includes(SignStatus);
    if (!this.showDetails || !Id || Sign || !isSigned) return;
    this._loading?.unsubscribe();
    this._loading = this._signing
      .getSigns(Id)
      .pipe(catchError(() => EMPTY))
      .subscribe((signatures) => this.Model?.setSigns(signatures));
  }

  ngOnDestroy(): void {
    this._loading?.unsubscribe();
  }

  setModel(model?: TransactionListItemViewModel): void {
    this.Model = model;
  }

  toAction(action: string, event?: Event): void {
    event?.stopPropagation();
    event?.preventDefault();
    if (!this.Model) return;
    applyDocumentAction(this._router, this.Model, action).subscribe({
      next: (isDone) => isDone && this.onAction.emit(action),
      // The user has been told; what the document is now the page finds out.
      error: () => this.onAction.emit(action),
    });
  }
}
