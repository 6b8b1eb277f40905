import { generateRandomData } from 'corvane/core/utils/generate-random-data';
import { hashHex, toHex } from 'corvane/core/utils/hash';
import type { CardDto } from 'corvane/products/core/models/product.dto';
import { CardModuleOptions } from '../card-module.options';

/** What both sides know of a card when its number is revealed. */
interface RevealedCard {
  CardNumber: NonNullable<CardDto['cardNumber']>;
  EmbossingName: string;
  NonPersonalized: boolean;
}

/** Makes every reveal one of its own. */
export function createRevealSalt(): string {
  return hashHex('md5', toHex(generateRandomData(10)));
}

/** Bank and app each make the key from the masked number, the name on the card and the claim's salt. */
export function createRevealKeys({ CardNumber, EmbossingName, NonPersonalized }: RevealedCard, salt: string) {
  const cardPart = CardNumber.slice(0, 4) + CardNumber.slice(8, 12);
  const namePart = NonPersonalized ? CardModuleOptions.Instance.NonPersonalizedWord : EmbossingName.replace(/\s/g, '');
  return { cardPart, keyText: cardPart + namePart + salt };
}
