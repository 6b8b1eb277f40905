import { ClaimRow, toDetailRows } from 'corvane/claims/views/claim-row';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** A claim to connect or disconnect a service, or to change the user's data. */
export abstract class ServiceOrderModel extends DocumentBaseModel {
  constructor(type: DocumentTypes, title = '') {
    super(DocumentModules.rozuvoz, type);
    this.Title = title;
  }

  /** Leaves out rows without a value, including empty texts. */
  protected createRows(rows: ClaimRow[]): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable(toDetailRows(rows.filter(([, value]) => value)));
  }
}
