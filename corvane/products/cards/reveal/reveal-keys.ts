import { generateRandomData } from 'corvane/core/utils/generate-random-data';
import { hashHex, toHex } from 'corvane/core/utils/hash';
import type { CardDto } from 'corvane/products/core/models/product.dto';
import { CardModuleOptions } from '../card-module.options';

/** The data of a card that both the bank and the app use for the key. */
interface RevealedCard {
  CardNumber: NonNullable<CardDto['cardNumber']>;
  EmbossingName: string;
  NonPersonalized: boolean;
}

/** A random text that makes the key of each claim unique. */
export function createRevealSalt(): string {
  return hashHex('md5', toHex(generateRandomData(10)));
}

/** The bank and the app both build the key from the masked number, the name on the card and the claim's salt. */
export function createRevealKeys({ CardNumber, EmbossingName, NonPersonalized }: RevealedCard, salt: string) {
  const cardPart = CardNumber.slice(0, 4) + CardNumber.slice(8, 12);
  const namePart = NonPersonalized ? CardModuleOptions.Instance.NonPersonalizedWord : EmbossingName.replace(/\s/g, '');
  return { cardPart, keyText: cardPart + namePart + salt };
}
