/*
 * Finds a card by its id among the products of one company, or refuses the request with 404.
 */
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { CardDto } from 'corvane/products/core/models/product.dto';
import { productBook } from '../features/products';
import { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { Company } from '../frame/people';
import { Entry } from '../products/books';

export type Card = Entry<CardDto>;

export function findCard(bank: Bank, company: Company, id?: DocumentId): Card {
  // A card that isn't in this company's book is refused in the same way as an unknown id.
  return productBook(bank, company).cards.find((card) => card.id === String(id)) ?? refuse(404, 4040, 'Карта не найдена');
}
