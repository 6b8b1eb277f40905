import { ClaimRow, toDetailRows } from 'corvane/claims/views/claim-row';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** A claim to switch a service on or off, or to change what the bank knows of the user. */
export abstract class ServiceOrderModel extends DocumentBaseModel {
  constructor(type: DocumentTypes, title = '') {
    super(DocumentModules.rozuvoz, type);
    this.Title = title;
  }

  /** What a claim doesn't have is left out, empty texts too. */
  protected createRows(rows: ClaimRow[]): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable(toDetailRows(rows.filter(([, value]) => value)));
  }
}
