import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** The company's declaration that it knows the risks of deposits. Its parent is the document that requires it. */
export class RiskDeclarationOrderModel extends DocumentBaseModel {
  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.risk_decl);
    this.Title = 'Декларация о рисках';
    this.offActions = [DocumentActions.create, DocumentActions.update];
  }

  /** The document's date is always today. */
  override toDto(): object {
    return { ...super.toDto(), appType: '1', parentId: this.ParentId, docDate: formatDateOnlyString(getBankToday(), false) };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([['Дата подписания', this.DocDate, 'always']]);
  }
}
