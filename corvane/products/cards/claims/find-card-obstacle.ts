/*
 * Checks a saved document against the present state of its card and yields a text when the two no
 * longer fit, or undefined when nothing stands in the way. The client's cards are read from the
 * product service, and the tests then run in a fixed order: closed, unblocking, blocking, and last
 * the documents that need an active card.
 */
import { inject } from '@angular/core';
import { map, Observable, of } from 'rxjs';

import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { Obstacle } from 'corvane/document/kinds/signing-terms';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { CardModel } from 'corvane/products/core/models/card.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ProductService } from 'corvane/products/core/product.service';
import { BlockReasonTitle, blockReasonCodes } from '../enums/block-reason-title.enum';
import { blockAction, DocumentCorporateCardChangeModel } from './document-corporate-card-change.model';

/** Claims and transfers that need a card in use; the others also suit a blocked card. */
const forActiveCards: (DocumentTypes | undefined)[] = [
  DocumentTypes.card_b2b_transfer,
  DocumentTypes.card_b2c_transfer,
  DocumentTypes.card_expense_limit,
  DocumentTypes.card_limit_change_request,
  DocumentTypes.card_pin_request,
  DocumentTypes.doc_card_b2c,
];

/** The reason if the card has been blocked, unblocked or closed since the document was saved. */
export function findCardObstacle(document: DocumentBaseModel, cardId?: DocumentId): Observable<Obstacle> {
  if (!cardId) return of(undefined);
  // inject works only in an injection context, so the function has to be called synchronously
  // within one. The service is fetched before the cards arrive, not inside map.
  return inject(ProductService)
    .readCards(document.clientId)
    .pipe(
      map((cards) => {
        const card = cards.find(({ Id }) => Id === String(cardId));
        // A card that is not among the client's cards raises no obstacle.
        if (!card) return undefined;
        if (card.Status === ProductStatusType.CLOSE) return 'Карта закрыта';
        // Must come before the blocking test, which doesn't look at BlockAction and would report
        // an unblock claim for a blocked card as already blocked.
        if (isUnblocking(document)) return card.IsActive ? 'Карта уже разблокирована' : undefined;
        if (isBlocking(document, card)) return 'Карта уже заблокирована';
        return !card.IsActive && forActiveCards.includes(document.DocType) ? 'Карта заблокирована' : undefined;
      }),
    );
}

function isUnblocking(document: DocumentBaseModel): boolean {
  return isBlockClaim(document) && document.BlockAction === blockAction.unblock;
}

/** A card that is blocked for a while can still be blocked for good. */
function isBlocking(document: DocumentBaseModel, { IsActive, Status }: CardModel): boolean {
  if (IsActive || !isBlockClaim(document)) return false;
  // A SOFTBLOCK card with a claim for the TEMPORARY reason is already blocked as asked. With
  // another reason the result is false, and as card_block_request is not in forActiveCards, no
  // obstacle is found. A card that is inactive with another status always counts as blocked.
  return Status !== ProductStatusType.SOFTBLOCK || blockReasonCodes[document.BlockReason ?? ''] === BlockReasonTitle.TEMPORARY;
}

/**
 * Both tests are needed: the class serves several types of claims, and the type guard gives the
 * callers access to BlockAction and BlockReason.
 */
function isBlockClaim(document: DocumentBaseModel): document is DocumentCorporateCardChangeModel {
  return document instanceof DocumentCorporateCardChangeModel && document.DocType === DocumentTypes.card_block_request;
}
