/*
 * Checks the order in which sortCards puts cards of differing status, process and holder.
 */
import { CardModel } from 'corvane/products/core/models/card.model';
import { sortCards } from './sort-cards';

it('puts the cards that need the user’s attention first', () => {
  const cards = [
    ['active', 'active', ''],
    ['block', 'active', ''],
    ['new', 'active', 'Яна'],
    ['new', 'active', 'Анна'],
    ['active', 'made', ''],
    ['new', 'set_pin', ''],
  ].map(([status, procStatus, cardHolderName]) => new CardModel({ status, procStatus, cardHolderName }));
  // The names follow the rows above; their priorities are 5, 4, 3, 3, 2 and 1, so only the
  // holder's name decides between Анна and Яна.
  const [active, blocked, yana, anna, made, withoutPin] = cards;
  expect(sortCards([...cards])).toEqual([withoutPin, made, anna, yana, blocked, active]);
});
