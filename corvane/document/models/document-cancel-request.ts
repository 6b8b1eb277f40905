import { DocumentId } from 'corvane/document/core/document-identity';
import { toWireDate } from './document-transfer-base.model';

export interface DocumentCancelDto {
  cancelDocId?: DocumentId;
  docDate?: string;
  cause?: string;
}

/** The request to revoke a document that was already sent to the bank. */
export class DocumentCancelRequest {
  CancelDocId?: DocumentId;
  DocDate?: Date;
  Cause = '';

  toDto(): DocumentCancelDto {
    return { cancelDocId: this.CancelDocId, docDate: toWireDate(this.DocDate), cause: this.Cause };
  }
}
