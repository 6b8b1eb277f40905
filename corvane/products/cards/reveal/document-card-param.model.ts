/*
 * Carries a card's id and the salt of its key to the bank as a signable document. The form fills
 * both fields before sending, and toDto adds them to the fields of the base document.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentOrderModel } from 'corvane/document/models/document-order.model';

export interface CardParamDto {
  cardId?: DocumentId;
  salt?: string;
}

/** The holder's claim to see the number and the code of a card. */
export class DocumentCardParamModel extends DocumentOrderModel {
  CardId?: DocumentId;
  Salt?: string;

  constructor() {
    super(DocumentTypes.card_param_request);
    this.Title = 'Заявка на просмотр реквизитов карты';
    this.offActions = [DocumentActions.show_receipt, DocumentActions.update, DocumentActions.create, DocumentActions.cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    // Only the card's id is read back; Salt keeps the value it had.
    this.CardId = (dto as CardParamDto).cardId;
  }

  override toDto(noDocType = false): object {
    // The own fields come after the spread, so they win over base fields of the same name.
    return { ...super.toDto(noDocType), cardId: this.CardId, salt: this.Salt } satisfies CardParamDto;
  }
}
