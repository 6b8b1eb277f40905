import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentCorporateCardB2CTransferModel } from './document-corporate-card-b2c-transfer.model';

const describe = (type: DocumentTypes, formAddress: string): DocumentKind => ({
  type,
  title: 'Перевод на карту',
  create: () => new DocumentCorporateCardB2CTransferModel(type),
  formAddress,
  details: { payee: 'card' },
});

export const cardTransferKinds = [
  describe(DocumentTypes.card_b2c_transfer, '/cabinet/operations/b2c'),
  // The same form; its address tells of which type the stored transfer is.
  describe(DocumentTypes.card_b2b_transfer, '/cabinet/operations/b2b'),
];
