import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { DocumentOrderModel } from './document-order.model';

/** A field of the revoked document as the bank describes it; a `DATETIME` value begins with the date. */
export interface RevokedFieldDto {
  caption: string;
  value: string;
  fieldType?: string;
}

export function describeField({ fieldType, value }: RevokedFieldDto): string {
  return fieldType === 'DATETIME' ? formatDateTostring(readBankDate(value.slice(0, 10))) || value : value;
}

/** A request to revoke a document, as the list of claims shows it. */
export class DocumentRevocationModel extends DocumentOrderModel {
  Cause = '';
  /** The document that is to be revoked. */
  CancelDocId?: DocumentId;
  CancelDocName = '';
  DisplayedFields: RevokedFieldDto[] = [];

  constructor() {
    super(DocumentTypes.request_cancel);
    this.Title = 'Запрос на отзыв документа';
    // Such a request is only made from the document that it revokes.
    this.offActions.push(DocumentActions.copy, DocumentActions.create_template, DocumentActions.request_cancel);
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { cancelDocId, cancelDocName, cause, displayedFields } = dto as {
      cancelDocId?: DocumentId;
      cause?: string;
      cancelDocName?: string;
      displayedFields?: RevokedFieldDto | RevokedFieldDto[];
    };
    this.Cause = cause ?? '';
    this.CancelDocId = cancelDocId;
    this.CancelDocName = cancelDocName ?? '';
    this.DisplayedFields = assertArray<RevokedFieldDto>(displayedFields);
  }
  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    const fields = this.DisplayedFields.map((field): DetailRow => [field.caption, describeField(field)]);
    return super.createDetailsTable([['Причина', this.Cause], ['Отзываемый документ', this.CancelDocName], ...fields]);
  }
}
