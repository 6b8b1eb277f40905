/*
 * Shows a document's rows and files and, for an accepted certificate, a button to correct it.
 * Everything starts from the `claim` input: its setter stores the claim, builds the rows and has
 * the files read when the document is another one. The reading of files, the button and the
 * navigation all take the current document from `_claim`.
 */
import { ChangeDetectionStrategy, Component, Injector, Input, OnDestroy, runInInjectionContext } from '@angular/core';
import { Router } from '@angular/router';
import { isObservable, map, of, Subscription } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { DocumentService } from 'corvane/document/document.service';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { AttachedFilesComponent } from 'corvane/form-controls/components/file/attached-files.component';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { hasValue, toDetailRows } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/**
 * The type admits undefined so that a missing status can be looked up too; it isn't in the list,
 * so it gives no button.
 */
const accepted: (DocumentStatuses | undefined)[] = [DocumentStatuses.accept, DocumentStatuses.end];
/**
 * One constant array, so the `actions` getter returns the same object at each change detection and
 * the child's input doesn't change.
 */
const correction = [new ButtonViewModel('correct', 'Исправить', 0)];

/** The details of a currency control document, with the attached files. */
@Component({
  selector: 'contract-documents-detail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AttachedFilesComponent, DetailsActionMobileComponent, HistoryItemDetailTableComponent, LoadStateComponent],
  template: `
    <history-item-detail-table [model]="table" />
    @if (files.error) {
      <kw-load-state failedText="Не удалось загрузить файлы" [of]="files" />
    } @else {
      <attached-files counted locked [files]="files.value" />
    }
    @if (actions) {
      <details-action [model]="actions" (toAction)="actionEvent()" />
    }
  `,
  styles: `
    attached-files,
    details-action {
      display: block;
      margin-top: var(--space-3);
    }
  `,
})
export class ContractDocumentsDetailComponent implements OnDestroy {
  protected table: HistoryItemDetailRowViewModel[] = [];
  /**
   * The identifier is taken from `_claim` when the function runs, so the setter has to store the
   * new claim before it calls `readAnew`.
   */
  protected readonly files: Reading<AttachmentModel[]> = new Reading(() => {
    const id = this._claim?.Id ?? '';
    return this._documents.getAttachFiles(id).pipe(map((files) => AttachmentModel.prepareData(files, id)));
  });

  private _claim?: DocumentBaseModel;
  /**
   * The subscription to the rows of the current claim; at most one is kept.
   */
  private _describing?: Subscription;

  constructor(
    private readonly _documents: DocumentService,
    private readonly _router: Router,
    private readonly _injector: Injector,
  ) {}

  ngOnDestroy(): void {
    this._describing?.unsubscribe();
  }

  /** A certificate that the bank has accepted can't be changed: another one corrects it. */
  protected get actions(): ButtonViewModel[] | undefined {
    const { DocType, Status } = this._claim ?? {};
    return DocType === DocumentTypes.inq_conf_181 && accepted.includes(Status?.Status) ? correction : undefined;
  }

  @Input({ required: true }) set claim(claim: DocumentBaseModel) {
    // Compared before `_claim` is replaced. A new object with the same `Id` renews the rows but
    // not the files.
    const isOther = this._claim?.Id !== claim.Id;
    this._claim = claim;
    this._describe(claim);
    // While the claim stays the same, the files keep themselves up to date.
    if (isOther) this.files.readAnew();
  }

  /** Shows the same rows as the signing page. */
  private _describe(claim: DocumentBaseModel): void {
    const terms = getDocumentKind(claim.DocType)?.signing;
    // A kind without signing terms shows the document's own details. Otherwise `rows` runs in an
    // injection context, since this setter is called outside of one and `inject` would throw
    // there.
    const rows = !terms || terms === 'never' ? claim.getOwnDetails() : runInInjectionContext(this._injector, () => terms.rows(claim));
    // Rows of the previous claim that arrive late would otherwise replace those of the new one.
    this._describing?.unsubscribe();
    this._describing = (isObservable(rows) ? rows : of(rows)).subscribe((all) => {
      // The `page` entries are only markers between rows, so they are dropped before the
      // conversion; rows without a value go after it.
      const body = toDetailRows(all.filter((row) => row !== 'page')).filter(hasValue);
      this.table = [new HistoryItemDetailRowViewModel({ type: HistoryItemDetailTypes.Table, body })];
    });
  }

  /**
   * Opens the form of this kind of document with the accepted one as the source, and marks the
   * result as a correction in the query.
   */
  protected actionEvent(): void {
    const form = getDocumentKind(this._claim?.DocType)?.formAddress;
    void this._router.navigate([form, 'repeat', this._claim?.Id], { queryParams: { correction: true } });
  }
}
