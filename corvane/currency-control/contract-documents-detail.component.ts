import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { Subscription } from 'rxjs';

import { DocumentService } from 'corvane/document/document.service';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { AttachedFilesComponent } from 'corvane/form-controls/components/file/attached-files.component';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';

/** What a document of currency control says, with the papers that prove it. */
@Component({
  selector: 'contract-documents-detail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AttachedFilesComponent, HistoryItemDetailTableComponent],
  template: `
    <history-item-detail-table [model]="table" />
    <attached-files locked [files]="files" />
  `,
  styles: `
    attached-files {
      margin-top: var(--space-3);
    }
  `,
})
export class ContractDocumentsDetailComponent implements OnDestroy {
  protected table: HistoryItemDetailRowViewModel[] = [];
  protected files: AttachmentModel[] = [];

  private _reading?: Subscription;

  constructor(private readonly _documents: DocumentService) {}

  @Input({ required: true }) set claim(claim: DocumentBaseModel) {
    this.table = [new HistoryItemDetailRowViewModel({ type: HistoryItemDetailTypes.Table, body: claim.getOwnDetails() })];
    this._reading?.unsubscribe();
    this._reading = this._documents.getAttachFiles(claim.Id ?? '').subscribe({
      next: (files) => (this.files = AttachmentModel.prepareData(files, claim.Id)),
      // The document is worth reading without them.
      error: () => (this.files = []),
    });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }
}
