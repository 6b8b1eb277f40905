/*
 * Moves a claim between its transfer object and the fields of a document. The constructor fixes
 * the type and title. fromDto fills the inherited part first and then the card, holder and payout
 * fields, and toDto spreads the inherited part and adds those fields under their transfer names.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentOrderModel } from 'corvane/document/models/document-order.model';
import { CardB2cDto } from './card-claims.dto';

/** The claim to connect B2C transfers (to the cards of individuals) to a card. */
export class DocumentCardB2cModel extends DocumentOrderModel {
  CardId?: DocumentId;
  CardNumber?: string;
  CardHolder?: string;
  /** The codes of the kinds of payouts, separated by semicolons. */
  Types?: string;

  constructor() {
    super(DocumentTypes.doc_card_b2c);
    this.Title = 'Заявка на подключение B2C';
    this.offActions = [DocumentActions.show_receipt, DocumentActions.update, DocumentActions.create, DocumentActions.cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { cardHolder, cardId, cardNumber, types } = dto as CardB2cDto;
    this.CardId = cardId;
    this.CardNumber = cardNumber;
    this.CardHolder = cardHolder;
    this.Types = types;
  }

  /**
   * The entries after the spread win over inherited ones of the same name. AccNumber is inherited
   * as well, and fromDto above doesn't set it itself.
   */
  override toDto(noDocType = false): object {
    return {
      ...super.toDto(noDocType),
      cardId: this.CardId,
      accNumber: this.AccNumber,
      cardNumber: this.CardNumber,
      cardHolder: this.CardHolder,
      types: this.Types,
    } satisfies CardB2cDto;
  }
}
