/*
 * Hands out a card's full number and code, but only against a completed claim signed by the card's
 * holder. The claim names the card and carries the salt; from the salt and some of the card's
 * fields createRevealKeys derives the key material, and the answer is encrypted with it as hex.
 * The receiver needs the same fields and salt to read it. The checks on the claim and on the
 * holder come before the number is looked up.
 */
import { createCipheriv, createHash } from 'node:crypto';

import { getIvStr, getKeyStr } from 'corvane/core/utils/aes-key';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { CardParams } from 'corvane/products/cards/reveal/decipher-card-params';
import type { CardParamDto } from 'corvane/products/cards/reveal/document-card-param.model';
import { createRevealKeys } from 'corvane/products/cards/reveal/reveal-keys';
import { documentsOf } from '../documents/engine';
import { productBook } from '../features/products';
import { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { Company } from '../frame/people';
import { findCard } from './card-book';

const blockSize = 16;

/** The number and the code of a card, encrypted for the claim by which its holder has requested them. */
export function revealCard(bank: Bank, company: Company, claimId: string): string {
  const { body, signatures, status, type } = documentsOf(bank).get(company.id, claimId);
  if (type !== DocumentTypes.card_param_request || status !== DocumentStatuses.end) refuse(404, 4040, 'Заявка не найдена');
  const { cardId, salt = '' } = body as CardParamDto;
  const card = findCard(bank, company, cardId);
  const holder = card.cardHolder?.toLowerCase();
  // One matching signature is enough. Names are compared in the order last, first, middle,
  // regardless of case; a card without a holder matches nobody.
  const isOwn = signatures.some(({ login }) => {
    const { firstName, lastName, middleName } = bank.user(login)!;
    return `${lastName} ${firstName} ${middleName}`.toLowerCase() === holder;
  });
  if (!isOwn) refuse(403, 4030, 'Номер и код видит только держатель карты');

  const number = productBook(bank, company).pans[card.id];
  const params: CardParams = { ContractNumber: number, CVC2: getCode(number) };
  const { cardPart, keyText } = createRevealKeys(
    { CardNumber: card.cardNumber!, EmbossingName: card.embossingName ?? '', NonPersonalized: isSet(card.nonPersonalized) },
    salt,
  );
  return encipher(JSON.stringify(params), keyText, cardPart + salt);
}

/** Derived from the number, so that a card always has the same code. */
function getCode(number: string): string {
  // Takes the first four bytes of the hash as a number and keeps its last three digits; 7 becomes
  // '007'.
  return String(createHash('sha256').update(number).digest().readUInt32BE() % 1000).padStart(3, '0');
}

function encipher(text: string, key: string, iv: string): string {
  const cipher = createCipheriv('aes-256-cbc', getKeyStr(key), getIvStr(iv)).setAutoPadding(false);
  const plain = Buffer.from(text);
  // Automatic padding is off, so the length must be a multiple of 16 or final() throws.
  // Concatenating to a larger length fills the rest with zero bytes: 50 bytes become 64, while 48
  // stay 48.
  const padded = Buffer.concat([plain], Math.ceil(plain.length / blockSize) * blockSize);
  return Buffer.concat([cipher.update(padded), cipher.final()]).toString('hex');
}
