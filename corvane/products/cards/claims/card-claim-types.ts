import { filterUnique } from 'corvane/core/utils/array.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { CardModel } from 'corvane/products/core/models/card.model';
import { CorporateCardChangeClaimTypes } from './corporate-card-change-claim-types';

const { card_limit_change_request, card_phone_trusted, card_pin_request, doc_card_b2c } = DocumentTypes;

/** The types of claims about an existing card. */
export const cardClaimTypes = filterUnique([
  ...CorporateCardChangeClaimTypes.map(({ doctype }) => doctype),
  card_limit_change_request,
  card_phone_trusted,
  card_pin_request,
  doc_card_b2c,
]);

/** A claim is about a card, named by its id, or about all cards of an account, named by this text. */
export const nameCardAccount = (id?: DocumentId) => id && `account ${id}`;
export const getCardThings = ({ AccountId, Id }: Pick<CardModel, 'AccountId' | 'Id'>) =>
  [Id, nameCardAccount(AccountId)].filter((thing) => thing !== undefined);
