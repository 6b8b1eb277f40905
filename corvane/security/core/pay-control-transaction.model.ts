export interface PayControlTransactionDto {
  documentId: string | null;
  id: string;
  /** A GIF in Base64; the text "null" means none. */
  qrCode?: string | null;
}

/** What the confirmation application asks the user: one transaction for each document. */
export class PayControlTransactionModel {
  DocumentId: string | null;
  Id: string;
  QrCode?: string | null;

  constructor({ documentId, id, qrCode }: PayControlTransactionDto) {
    this.DocumentId = documentId;
    this.Id = id;
    this.QrCode = qrCode;
  }
}
