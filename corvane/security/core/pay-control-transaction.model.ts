export interface PayControlTransactionDto {
  documentId: string | null;
  id: string;
  /** A GIF in Base64; the text "null" means none. */
  qrCode?: string | null;
}

/** A question of the confirmation application to the user; there is one for each document. */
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
