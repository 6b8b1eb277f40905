import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** A claim to switch a service on or off, or to change what the bank knows of the user. */
export abstract class ServiceOrderModel extends DocumentBaseModel {
  constructor(type: DocumentTypes, title = '') {
    super(DocumentModules.rozuvoz, type);
    this.IsOrder = true;
    this.Title = title;
  }

  /** Title and value of each row; what a claim doesn't have is left out. */
  protected createRows(rows: [title: string, body: string | undefined][]): HistoryItemDetailRowViewModel[] {
    const known = rows.filter(([, body]) => body).map(([title, body]) => new HistoryItemDetailRowViewModel({ title, body }));
    return super.createDetailsTable(known);
  }
}
