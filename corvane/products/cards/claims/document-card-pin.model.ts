/*
 * Turns a PIN claim into a document and back. The constructor starts it as a PIN change, fromDto
 * settles the action and title from the received claim, and toDto adds the card, the action and
 * the encrypted PIN to the inherited fields.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentOrderModel } from 'corvane/document/models/document-order.model';
import { PinChangeAction } from '../enums/pin-change-action.enum';
import { CardPinDto } from './card-claims.dto';

/** The claim to set the PIN of a card. The server never sends the PIN back. */
export class DocumentCardPinModel extends DocumentOrderModel {
  CardId?: DocumentId;
  Action = PinChangeAction.PinChange;
  /** The encrypted PIN. */
  HiddenPin?: string;

  constructor() {
    super(DocumentTypes.card_pin_request);
    this.Title = 'Заявка на смену ПИН-кода';
    this.offActions = [DocumentActions.show_receipt, DocumentActions.update, DocumentActions.create, DocumentActions.cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { action, cardId } = dto as CardPinDto;
    this.CardId = cardId;
    // Anything but PinSet, a missing action included, counts as PinChange, so Action is never left
    // undefined here.
    this.Action = action === PinChangeAction.PinSet ? PinChangeAction.PinSet : PinChangeAction.PinChange;
    // Runs after Action is settled. For a PIN change the title already in place stays.
    if (this.Action === PinChangeAction.PinSet) this.Title = 'Заявка на установку ПИН-кода';
  }

  override toDto(noDocType = false): object {
    return { ...super.toDto(noDocType), cardId: this.CardId, action: this.Action, pin: this.HiddenPin } satisfies CardPinDto;
  }
}
