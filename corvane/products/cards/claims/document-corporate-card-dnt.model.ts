import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentOrderModel } from 'corvane/document/models/document-order.model';
import { CardDntDto } from './card-claims.dto';

/** The claim to change the trusted phone of a card's holder. */
export class DocumentCorporateCardDntModel extends DocumentOrderModel {
  CardId?: DocumentId;
  TrustedPhone?: string;
  HolderFullName?: string;

  constructor() {
    super(DocumentTypes.card_phone_trusted);
    this.Title = 'Заявка на доверенный номер карты';
    this.offActions = [DocumentActions.show_receipt, DocumentActions.update, DocumentActions.create, DocumentActions.cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { cardId, holderFullName, trustedPhone } = dto as CardDntDto;
    this.CardId = cardId;
    this.TrustedPhone = trustedPhone;
    this.HolderFullName = holderFullName;
  }

  override toDto(noDocType = false): object {
    return { ...super.toDto(noDocType), cardId: this.CardId, trustedPhone: this.TrustedPhone } satisfies CardDntDto;
  }
}
