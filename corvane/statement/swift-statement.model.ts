import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { toDetailRows } from 'corvane/history/view-models/detail-rows';

/** A claim that asks the bank to send an account's statements through SWIFT, or to stop that. */
export class SwiftStatementModel extends DocumentBaseModel {
  AccNumber?: string;
  /** Whether the statements should be sent or stopped. */
  DocInfo?: string;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.swift_statement_request);
    this.Title = 'Заявка на выписку SWIFT';
  }

  override fromDto(dto: DocumentBaseDto & { accNumber?: string; docInfo?: string }): void {
    super.fromDto(dto);
    this.AccNumber = dto.accNumber;
    this.DocInfo = dto.docInfo;
  }

  override createDetailsTable(rows = this.describe()): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable(rows);
  }

  private describe(): HistoryItemDetailRowViewModel[] {
    return toDetailRows([
      ['Номер счета', this.AccNumber],
      ['Действие', this.DocInfo],
    ]);
  }
}
