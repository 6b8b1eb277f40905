import { filterUnique } from 'corvane/core/utils/array.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { CardModel } from 'corvane/products/core/models/card.model';
import { CorporateCardChangeClaimTypes } from './corporate-card-change-claim-types';

const { card_limit_change_request, card_phone_trusted, card_pin_request, doc_card_b2c } = DocumentTypes;

/** The claims about a card that the company has. */
export const cardClaimTypes = filterUnique([
  ...CorporateCardChangeClaimTypes.map(({ doctype }) => doctype),
  card_limit_change_request,
  card_phone_trusted,
  card_pin_request,
  doc_card_b2c,
]);

/** By these names claims know what they are about: a card, or all cards of an account at once. */
export const nameCardAccount = (id?: DocumentId) => id && `account ${id}`;
export const getCardThings = ({ AccountId, Id }: Pick<CardModel, 'AccountId' | 'Id'>) =>
  [Id, nameCardAccount(AccountId)].filter((thing) => thing !== undefined);
