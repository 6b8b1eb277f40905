import dayjs from 'dayjs';

import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** The company declares that it knows the risks of its deposits. It belongs to the document that requires it, its parent. */
export class RiskDeclarationOrderModel extends DocumentBaseModel {
  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.risk_decl);
    this.Title = 'Декларация о рисках';
    this.offActions = ['create', 'update'];
  }

  /** It is dated with the day on which it is made. */
  override toDto(): object {
    return { ...super.toDto(), appType: '1', parentId: this.ParentId, docDate: dayjs().format('YYYY-MM-DD') };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    const signed = new HistoryItemDetailRowViewModel({ title: 'Дата подписания', body: formatDateTostring(this.DocDate) });
    return super.createDetailsTable([signed]);
  }
}
