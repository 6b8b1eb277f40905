/*
 * Registers the two document types for transfers from a company's card and hands out the keys and
 * order ids that their forms need. The keys route has to come first: a transfer is accepted only
 * with the id of the current key pair and an order id given to the same company. The receiver's
 * number arrives encrypted, and the checks, the fee and the movements each decrypt it again
 * through readReceiver. When a document is sent, its movements are checked against the ledger,
 * then booked, and the document ends.
 */
import { constants, generateKeyPairSync, KeyObject, privateDecrypt, randomBytes, randomUUID } from 'node:crypto';

import { isSet } from 'corvane/core/utils/flag.utils';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CardTransferEndPoints } from 'corvane/payment-order/card/card-transfer.end-points';
import type { CardTransferDto, CardTransferKeysDto } from 'corvane/payment-order/card/card-transfer.dto';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { CardDto } from 'corvane/products/core/models/product.dto';
import { cardCategories as issuedCategories } from '../cards/card-offers';
import type { BankDocument, Fee } from '../documents/document-kind';
import { registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { ledgerOf, Movement, toCents } from '../ledger/ledger';
import { cardCategories, findCardBin, isCardNumber } from '../payments/card-directory';
import { toFee } from '../payments/fees';
import { Entry, toDto } from '../products/books';
import { countSignatures } from '../signing/count-signatures';
import { publicService } from './dictionaries';
import { productBook } from './products';

const { card_b2b_transfer, card_b2c_transfer } = DocumentTypes;
const wrongField = 4002;
const mastercard = 'MasterCard';

/** Transfers from a company's card to the card with a given number. */
export default feature('card-transfers', ({ app, bank, at }) => {
  /** Created with the first form, as it takes a while. */
  const keyPair = () =>
    bank.own('card-keys', () => {
      const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
      // The id goes out with the public key and comes back as `rsaKeyId`, by which readReceiver
      // recognises the pair.
      return { id: randomUUID(), publicKey: publicKey.export({ type: 'spki', format: 'der' }).toString('base64'), privateKey };
    });
  /** The keys that encrypt the card numbers in the companies' templates, by company. */
  const storageKeys = bank.own('card-storage-keys', () => new Map<string, string>());
  // `companies` leads from an order's id to the company that asked for it, and `last` is the
  // latest number given out, counted across all companies.
  const orders = bank.keep('card-orders', () => ({ companies: new Map<string, string>(), last: 0 }));

  publicService(bank, DictionaryTypes.card_category, () => [...cardCategories, ...issuedCategories]);

  app.get(at(CardTransferEndPoints.Instance.Keys), ({ company }): CardTransferKeysDto => {
    // The storage key is made once for a company and then reused, as templates encrypted with it
    // can't be read with another key.
    const storageKey = storageKeys.get(company.id) ?? randomBytes(32).toString('base64');
    storageKeys.set(company.id, storageKey);
    const orderId = randomUUID();
    // The check compares this entry with the document's company, so an order id is of no use to
    // another company. Each call makes a new order, even if no transfer follows, so the numbers
    // may have gaps.
    orders.value.companies.set(orderId, company.id);
    const orderNumber = String(++orders.value.last);
    const { id: keyId, publicKey } = keyPair();
    return { keyId, publicKey, storageKey, orderId, orderNumber };
  });

  const cardsOf = (companyId: string) => productBook(bank, bank.company(companyId)!).cards;
  // Only the company's own cards are searched, so the id of another company's card finds no payer.
  const payerOf = (companyId: string, { cardId }: CardTransferDto) => cardsOf(companyId).find(({ id }) => id === String(cardId));

  function check(type: DocumentTypes, transfer: CardTransferDto, companyId: string): void {
    const payer = payerOf(companyId, transfer);
    // This refuses by itself if the key is outdated or the number can't be decrypted, before any
    // rule below is looked at.
    const receiver = readReceiver(transfer, keyPair());
    // All conditions are computed before the first true one is picked, so each has to cope with a
    // missing payer or an unknown number. The order only decides which message is shown: without a
    // payer the second condition is true as well, but the first message wins. The amount is tested
    // as not above zero, which would also catch NaN.
    const faults: [boolean, string][] = [
      [!payer, '[fromCard.pan] Выберите карту списания'],
      [!canPay(payer), '[fromCard.pan] С этой карты нельзя перевести деньги'],
      [!isCardNumber(receiver), '[toCard.pan] Проверьте номер карты'],
      [!findCardBin(receiver), '[toCard.pan] Банк этой карты не принимает переводы'],
      [isOwn(receiver) && !findOwnAccount(mask(receiver)), '[toCard.pan] Карта не найдена'],
      [payer?.cardNumber === mask(receiver), '[toCard.pan] Карты списания и получателя совпадают'],
      [type !== getType(payer, receiver), 'Вид перевода не соответствует картам'],
      [!(toCents(transfer.amount) > 0), 'Укажите сумму'],
      [orders.value.companies.get(transfer.orderId ?? '') !== companyId, 'Перевод устарел. Заполните его заново'],
    ];
    const fault = faults.find(([isWrong]) => isWrong);
    if (fault) refuse(400, wrongField, fault[1]);
  }

  /** Transfers between cards of this bank are free. */
  function getFees(transfer: CardTransferDto): Fee[] {
    if (isOwn(readReceiver(transfer, keyPair()))) return [];
    // The fee is 1.2 %, rounded in cents and then turned back into whole units, but at least 50.
    // An amount of 10 000 is 1 000 000 cents, which gives 12 000 cents or 120; an amount of 1 000
    // gives 12 and is raised to 50.
    const share = Math.round(toCents(transfer.amount) * 0.012) / 100;
    return [{ title: 'Перевод на карту другого банка', summa: Math.max(50, share) }];
  }

  /** The transfer and its fee. An order is only paid once, even if it comes with several documents. */
  function getMovements({ id, number, companyId, body }: BankDocument): Movement[] {
    const transfer = body as CardTransferDto;
    const account = productBook(bank, bank.company(companyId)!).accounts.find((one) => one.id === payerOf(companyId, transfer)?.accountId);
    const from = account?.number ?? '';
    // A card of this bank leads to its account; a card of another bank becomes a party with a name
    // but no account number.
    const to = findOwnAccount(mask(readReceiver(transfer, keyPair()))) ?? { name: `Карта ${transfer.cardReceiverMask}`, account: '' };
    const purpose = transfer.description || 'Перевод на карту';
    const [fee = 0] = getFees(transfer).map(({ summa }) => toCents(summa));
    // Both keys come from the order's id, not the document's, so documents that share an order
    // also share their keys. The transfer has to stay first, because checkSending reads the
    // payer's account from the first movement.
    return [
      { key: `card-${transfer.orderId}`, from, to, cents: toCents(transfer.amount), purpose, documentNumber: number, documentId: id },
      ...toFee({ id, number }, from, fee, `Комиссия за перевод № ${number}`, `card-fee-${transfer.orderId}`),
    ];
  }

  /** The account of a card, if this bank has issued it. */
  function findOwnAccount(cardNumber: string): string | undefined {
    // The receiver may be a client of any company, so all their books are searched. The number has
    // to be masked already, as a full one would equal none of the stored ones.
    for (const company of bank.companies) {
      const { accounts, cards } = productBook(bank, company);
      const card = cards.find((one) => one.cardNumber === cardNumber);
      if (card) return accounts.find(({ id }) => id === card.accountId)?.number;
    }
    return undefined;
  }

  for (const type of [card_b2c_transfer, card_b2b_transfer])
    registerDocument(bank, {
      type,
      title: 'Перевод на карту',
      // Each type passes itself to the check, so a transfer filed under the wrong one of the two
      // is refused.
      check: (body, companyId) => check(type, body, companyId),
      fees: getFees,
      signatures: (document) => countSignatures(bank, document),
      products: (companyId) => ({ accId: { cards: cardsOf(companyId).filter(canPay).map(toDto) } }),
      checkSending: (document) => {
        // The rules are applied again because cards, keys and orders may have changed since the
        // first check. The ledger is then asked for the transfer and the fee together: 10 000 to
        // another bank needs 1 012 000 cents.
        check(type, document.body, document.companyId);
        const movements = getMovements(document);
        ledgerOf(bank).check({ from: movements[0].from, cents: movements.reduce((sum, { cents }) => sum + cents, 0) });
      },
      onSent: (document) => {
        for (const movement of getMovements(document)) ledgerOf(bank).transfer(movement);
        // Set after the bookings, so the document doesn't count as ended if the ledger throws.
        document.status = DocumentStatuses.end;
      },
    });
});

function canPay(card?: Entry<CardDto>): boolean {
  // A missing card can't pay, which lets the check pass on a payer that wasn't found.
  return card?.status === ProductStatusType.NEW && isSet(card.stateB2C);
}

function isOwn(cardNumber: string): boolean {
  // This goes by the owner in the directory entry for the number, not by whether the card exists;
  // the check looks for the card itself separately.
  return isSet(findCardBin(cardNumber)?.owner);
}

/** Transfers between business cards of the national system have their own type. */
function getType(payer: Entry<CardDto> | undefined, receiver: string): DocumentTypes {
  const { productCode, intPaySystem } = findCardBin(receiver) ?? {};
  const isBusiness = cardCategories.some(({ code, business }) => business && code === productCode);
  // The business type needs all three conditions. A receiver that isn't in the directory has no
  // payment system and so falls to the other type.
  return payer?.paymentSystem !== mastercard && intPaySystem?.code === 'MIR' && isBusiness ? card_b2b_transfer : card_b2c_transfer;
}

function readReceiver({ rsaKeyId, panData = '' }: CardTransferDto, { id, privateKey }: { id: string; privateKey: KeyObject }): string {
  // A number encrypted for another key pair can't be read with this one, so the client is asked to
  // start the form afresh.
  if (rsaKeyId !== id) refuse(400, wrongField, 'Перевод устарел. Заполните его заново');
  try {
    const padding = constants.RSA_PKCS1_OAEP_PADDING;
    // Padding and hash have to match those used for encrypting. A mismatch, like damaged or
    // missing data, throws and ends in the refusal below.
    return privateDecrypt({ key: privateKey, padding, oaepHash: 'sha1' }, Buffer.from(panData, 'base64')).toString();
  } catch {
    return refuse(400, wrongField, '[toCard.pan] Укажите номер карты');
  }
}

/** The number in the form in which it is stored. */
function mask(number: string): string {
  // `1234567890123456` becomes `1234********3456`, with eight stars whatever the length.
  return `${number.slice(0, 4)}********${number.slice(-4)}`;
}
