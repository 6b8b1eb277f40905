/*
 * Describes the request for a bank control statement: the constructor fixes its document type, and
 * the details show its date and the contract's masked number, both taken from the inherited state.
 */
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { toDetailRows } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { ContractClaimModel } from '../contract-claim.model';

/** The request for a statement of bank control on a contract. */
export class VbkRequestDocModel extends ContractClaimModel {
  override Title = 'Запрос ведомости банковского контроля';

  constructor() {
    super(DocumentTypes.inq_statement_181);
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    const body = toDetailRows([
      ['Дата документа', formatDateOnlyString(this.DocDate)],
      ['Уникальный номер контракта', this.DpNumWithMask],
    ]);
    // Builds the only block itself and doesn't call the base method, so no inherited rows are
    // added.
    return [new HistoryItemDetailRowViewModel({ title: 'Данные', type: HistoryItemDetailTypes.Table, body })];
  }
}
