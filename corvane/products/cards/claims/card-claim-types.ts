import { filterUnique } from 'corvane/core/utils/array.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { CardModel } from 'corvane/products/core/models/card.model';
import { CorporateCardChangeClaimTypes } from './corporate-card-change-claim-types';
import { DocumentCorporateCardChangeModel } from './document-corporate-card-change.model';

const { card_limit_change_request, card_phone_trusted, card_pin_request, doc_card_b2c } = DocumentTypes;

/** The claims about a card that the company has. */
export const cardClaimTypes = filterUnique([
  ...CorporateCardChangeClaimTypes.map(({ doctype }) => doctype),
  card_limit_change_request,
  card_phone_trusted,
  card_pin_request,
  doc_card_b2c,
]);

/** The kinds of claims name their card in two ways, or all cards of an account at once. */
type CardClaim = DocumentBaseModel & { AccId?: DocumentId; CardId?: DocumentId; CorpAccId?: DocumentId };

/** Somebody has asked already for what the action does with the card. A block doesn't wait for an unblocking, nor the other way round. */
export function isActionAwaited(claims: { document: DocumentBaseModel }[], action: string): boolean {
  const type = CorporateCardChangeClaimTypes.find(({ productAction }) => productAction === action)?.doctype;
  return claims.some(({ document }) => {
    const known = document instanceof DocumentCorporateCardChangeModel ? document.ProductAction : undefined;
    return document.DocType === type && (!known || known === action);
  });
}

export function isAboutCard({ AccountId, Id }: Pick<CardModel, 'AccountId' | 'Id'>): (claim: CardClaim) => boolean {
  return ({ AccId, CardId, CorpAccId }) => (CorpAccId ? String(CorpAccId) === AccountId : String(CardId ?? AccId) === Id);
}
