import { CardModel } from 'corvane/products/core/models/card.model';

/** Cards that need the user's attention come first, unusable ones nearly last. Sorts the given list in place. */
export function sortCards<T extends Pick<CardModel, 'CardHolderName' | 'ProcStatus' | 'Status'>>(cards: T[]): T[] {
  return cards.sort(
    (one, other) => getPriority(one) - getPriority(other) || (one.CardHolderName ?? '').localeCompare(other.CardHolderName ?? ''),
  );
}

function getPriority({ ProcStatus, Status }: Pick<CardModel, 'ProcStatus' | 'Status'>): number {
  const process = String(ProcStatus);
  const isBlocked = Status === 'softblock' || Status === 'block';
  if (Status === 'new' && process === 'set_pin') return 1;
  if (!isBlocked && process !== 'set_pin' && process !== 'active') return 2;
  if (Status === 'new' && process === 'active') return 3;
  return isBlocked ? 4 : 5;
}
