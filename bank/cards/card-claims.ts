/*
 * Defines the claims by which a company changes its cards and registers them with the document
 * engine. Each entry of the table pairs an optional check with an action, and registerCardClaims
 * wraps both, so that the card is looked up and judged anew at every step before the action runs.
 * A closing with a later date waits in progress until closeDueCards carries it out. The claim that
 * distributes funds concerns all cards of an account, so it is registered apart from the table. A
 * PIN comes encrypted with the bank's public key, and both the key pair and the stored PINs are
 * held through the Bank object.
 */
import { constants, generateKeyPairSync, privateDecrypt } from 'node:crypto';

import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { CardChangeDto } from 'corvane/products/cards/claims/card-claim.dto';
import type { CardB2cDto, CardDntDto, CardLimitChangeDto, CardPinDto } from 'corvane/products/cards/claims/card-claims.dto';
import { lostReason } from 'corvane/products/cards/claims/document-corporate-card-change.model';
import { CardLimitFilter } from 'corvane/products/cards/enums/card-limits.enums';
import { CardProcStatus } from 'corvane/products/cards/enums/card-proc-status.enum';
import { CardSmsInformAction } from 'corvane/products/cards/enums/card-sms-inform-action.enum';
import type { CardParamDto } from 'corvane/products/cards/reveal/document-card-param.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { toBankDay } from '../documents/bank-day';
import { BankDocument, DocumentBody } from '../documents/document-kind';
import { documentsOf, registerDocument } from '../documents/engine';
import { productBook } from '../features/products';
import { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { Company, maskPhone } from '../frame/people';
import { nameCard } from '../products/books';
import { createCardNumber, newExpiry } from './card-blanks';
import { Card, findCard } from './card-book';
import { canSetLimits, removeLimits, restoreLimits, setLimit, setLimits } from './card-limits';

/**
 * An intersection of all the claims lets each entry of the table read its own fields without a
 * cast. It also promises fields that a given claim doesn't have, so the code must treat them as
 * possibly missing.
 */
type AnyClaim = CardChangeDto & CardB2cDto & CardDntDto & CardLimitChangeDto & CardPinDto & CardParamDto;

interface CardClaim {
  type: DocumentTypes;
  title: string;
  /** Returns the reason to refuse the claim, if there is one. */
  refuse?(card: Card, claim: AnyClaim, bank: Bank): string | false | undefined;
  /**
   * Runs right after the check has passed for the same card and claim, so it may rely on what the
   * check has established, such as a known limit type.
   */
  carryOut(card: Card, claim: AnyClaim, bank: Bank, company: Company): void;
}

const wrongField = 4002;
const { BLOCK, CLOSE, NEW, SOFTBLOCK } = ProductStatusType;
/** The code of a temporary block, which the company can lift. */
const temporary = '1';
/**
 * The claim's limitType is the index, and real types start at 1. The undefined at place 0 makes a
 * claim without a type fail the check, and so does an index past the end, such as 4.
 */
const filters = [undefined, CardLimitFilter.AllCashUsagesCard, CardLimitFilter.AllRetailUsagesCard, CardLimitFilter.AllB2CUsagesCard];
/**
 * Eleven digits that start with 7, without a plus sign or spaces.
 */
const isPhone = (phone?: string) => /^7\d{10}$/.test(phone ?? '');
/**
 * From 1 to 22 Latin letters of either case, digits, spaces, ampersands and hyphens. An empty or
 * missing name fails.
 */
const isTyped = (text?: string) => /^[a-z\d &-]{1,22}$/i.test(text ?? '');
const isUsable = ({ status }: Card) => status === NEW;
const notUsable = 'Карта заблокирована';
/** This phone gets the codes for purchases. */
const trustPhone = (card: Card, phone: string) =>
  Object.assign(card, { cardHolderPhoneMask: maskPhone(phone), cardHolderPhoneStatus: 'Подтвержден' });

const claims: CardClaim[] = [
  {
    type: DocumentTypes.card_block_request,
    title: 'Заявка на блокировку карты',
    // The action '0' blocks and any other one unblocks. A card under a temporary block can still
    // be blocked for good: with the reason '2' it passes, but with '1' it counts as blocked
    // already. A card with the status BLOCK can't be unblocked by this claim, as only SOFTBLOCK
    // passes.
    refuse: (card, { blockAction, blockReason = '' }) => {
      if (blockAction !== '0') return card.status !== SOFTBLOCK && 'Разблокировать можно только временно заблокированную карту';
      const isPossible = isUsable(card) || (card.status === SOFTBLOCK && blockReason !== temporary);
      return !isPossible ? 'Карта уже заблокирована' : !['1', '2', '3'].includes(blockReason) && 'Укажите причину блокировки';
    },
    carryOut: (card, { blockAction, blockReason }) => {
      card.status = blockAction !== '0' ? NEW : blockReason === temporary ? SOFTBLOCK : BLOCK;
    },
  },
  {
    type: DocumentTypes.card_close_request,
    title: 'Заявка на закрытие карты',
    // This is for a closing that is due at once. One with a later date doesn't get here:
    // closeDueCards sets the same status on its day.
    carryOut: (card) => (card.status = CLOSE),
  },
  {
    type: DocumentTypes.card_expense_limit,
    title: 'Заявка на изменение расходного лимита',
    // Restoring the limits, action '2', needs no figure. Otherwise the claim must ask to remove
    // the limits or name at least one that is zero or more, so 0 is a limit and not a missing
    // value. The account's limit is compared first, so its message wins over that of a blocked
    // card.
    refuse: (card, { limitAction, limits = {}, removeLimit }, bank) => {
      const isNamed = isSet(removeLimit) || Object.values(limits).some((max) => Number(max) >= 0);
      if (!canSetLimits(bank, card, limits)) return 'Лимит карты не может быть больше лимита её счёта';
      return !isUsable(card) ? notUsable : limitAction !== '2' && !isNamed && 'Укажите лимит';
    },
    carryOut: (card, { limitAction, limits = {}, removeLimit }, bank) => {
      // Restoring comes first, so any figures or removal flag in the same claim are then ignored.
      if (limitAction === '2') restoreLimits(bank, card);
      else if (isSet(removeLimit)) removeLimits(bank, card);
      else setLimits(bank, card, limits);
    },
  },
  {
    type: DocumentTypes.card_limit_change_request,
    title: 'Заявка на изменение лимитов карты',
    // One period is enough, and 0 counts as a limit here too.
    refuse: (card, { limitType = 0, maxAmountDay, maxAmountMonth }) => {
      const isNamed = [maxAmountDay, maxAmountMonth].some((max) => max !== undefined && max >= 0);
      return !isUsable(card) ? notUsable : !(filters[limitType] && isNamed) && 'Укажите лимит';
    },
    // Each period is set separately: the bank may refuse one and accept the other.
    carryOut: (card, claim, bank) => {
      const { limitType = 0, maxAmountDay: day, maxAmountMonth: month } = claim;
      const filter = filters[limitType]!;
      // The results go back into the claim as 'true' or 'false', and since the claim is the
      // document's body, they stay with the document. For a period that the claim leaves out,
      // setLimit isn't called and the result is 'false'.
      claim.isLimitChangedDay = String(day !== undefined && setLimit(bank, card, filter, false, day));
      claim.isLimitChangedMonth = String(month !== undefined && setLimit(bank, card, filter, true, month));
    },
  },
  {
    type: DocumentTypes.card_phone_request,
    title: 'Заявка на изменение телефона карты',
    // Turning the messages off needs no phone, so the number is checked for the other actions
    // only.
    refuse: (_, { blockAction, smsPhone }) =>
      blockAction !== CardSmsInformAction.Disable && !isPhone(smsPhone) && 'Проверьте номер телефона',
    // Turning off also clears the phone and the choice of whom to inform, so nothing of the former
    // setting remains on the card.
    carryOut: (card, { blockAction, smsPhone, smsWhoInform }) => {
      const isOff = blockAction === CardSmsInformAction.Disable;
      Object.assign(card, {
        smsInform: isOff ? 0 : 1,
        smsWhoInform: isOff ? 0 : Number(smsWhoInform),
        phoneSmsInform: isOff ? '' : smsPhone,
      });
    },
  },
  {
    type: DocumentTypes.card_phone_trusted,
    title: 'Заявка на доверенный номер карты',
    // Here the phone comes as ten digits starting with 9, without the country code; the action
    // puts the 7 in front, so 9000000000 becomes 79000000000.
    refuse: (_, { trustedPhone }) => !/^9\d{9}$/.test(trustedPhone ?? '') && 'Проверьте номер телефона',
    carryOut: (card, claim) => {
      // The name is written into the document's body, so the document keeps the holder as of the
      // sending.
      claim.holderFullName = card.cardHolder;
      trustPhone(card, `7${claim.trustedPhone}`);
    },
  },
  {
    type: DocumentTypes.reopen_card_request,
    title: 'Заявка на перевыпуск карты',
    // The card's status isn't asked, so a blocked card can be reissued as well; a closed one is
    // refused before this check. The first fault found gives the message.
    refuse: (_, { companyEmbosName, ownerEmbosName, reason = '', trustedSmsPhone }) =>
      (!['1', '2', '3', '4', '5'].includes(reason) && 'Укажите причину перевыпуска') ||
      (![companyEmbosName, ownerEmbosName].every(isTyped) && 'Проверьте имена на карте') ||
      (!isPhone(trustedSmsPhone) && 'Проверьте номер телефона'),
    carryOut: (card, { companyEmbosName, isNewDate, isNewPin, ownerEmbosName, reason, trustedSmsPhone = '' }, bank, company) => {
      Object.assign(card, { embossingName: ownerEmbosName, embossCompany: companyEmbosName });
      trustPhone(card, trustedSmsPhone);
      if (isSet(isNewDate)) card.expire = newExpiry();
      // A lost card gets a new number, so that its finder can't pay with it.
      if (reason === lostReason) {
        nameCard(productBook(bank, company), card, createCardNumber(card.paymentSystem));
        // The new number starts without the old block. For the other reasons the number and the
        // status stay as they were.
        card.status = NEW;
      }
      // The card then waits for a PIN, and the PIN claim makes it active again.
      if (isSet(isNewPin)) card.procStatus = CardProcStatus.SetPin;
    },
  },
  {
    type: DocumentTypes.doc_card_b2c,
    title: 'Заявка на подключение B2C',
    refuse: (card, { types }) => (!isUsable(card) ? notUsable : !types && 'Укажите виды выплат'),
    carryOut: (card) => (card.stateB2C = 'true'),
  },
  {
    type: DocumentTypes.card_param_request,
    title: 'Заявка на просмотр реквизитов карты',
    // The salt must be exactly 32 hexadecimal digits in lower case.
    refuse: (_, { salt }) => !/^[\da-f]{32}$/.test(salt ?? '') && 'Неверный формат запроса',
    // Nothing changes on the card; the claim only has to pass its check and reach its final
    // status.
    carryOut: () => undefined,
  },
  {
    type: DocumentTypes.card_pin_request,
    title: 'Заявка на смену ПИН-кода',
    // A PIN that can't be decrypted comes back as an empty string, so it fails the test for four
    // digits like any mistyped one.
    refuse: (card, { pin = '' }, bank) => (card.status !== NEW ? notUsable : !/^\d{4}$/.test(readPin(bank, pin)) && 'Проверьте ПИН-код'),
    carryOut: (card, claim, bank) => {
      // The claim holds the PIN in its encrypted form, so it is decrypted again here. This has to
      // happen before the field is deleted.
      pinsOf(bank).set(card.id, readPin(bank, claim.pin ?? ''));
      // The claim needn't contain the PIN any longer.
      delete claim.pin;
      card.procStatus = CardProcStatus.Active;
    },
  },
];

/** The claims about cards, which the bank carries out as soon as it has them. */
export function registerCardClaims(bank: Bank): void {
  // The entry's check is renamed because the code below also needs the imported refuse.
  for (const { carryOut, refuse: judge, title, type } of claims) {
    // Finds the card and judges the claim, or refuses. All three hooks below go through it, so
    // they apply the same rules.
    const read = (body: DocumentBody, companyId: string) => {
      const claim = body as AnyClaim;
      const company = bank.company(companyId)!;
      const card = findCard(bank, company, claim.cardId ?? claim.accId);
      // A closed card is refused for every claim of the table, before the claim's own check is
      // asked.
      const reason = (card.status === CLOSE && 'Карта закрыта') || judge?.(card, claim, bank);
      if (reason) refuse(400, wrongField, reason);
      return { card, claim, company };
    };
    registerDocument(bank, {
      type,
      title,
      check: (body, companyId) => void read(body, companyId),
      checkSending: ({ body, companyId }) => void read(body, companyId),
      onSent: (document) => {
        // The claim is judged once more on sending, so the action works on the card as it is now
        // and not as it was when the form was filled in.
        const { card, claim, company } = read(document.body, document.companyId);
        // The card stays unchanged for now, and this status is what closeDueCards looks for.
        if (isForLater(claim)) return void (document.status = DocumentStatuses.in_progress);
        carryOut(card, claim, bank, company);
        document.status = DocumentStatuses.end;
      },
      settings: type === DocumentTypes.card_pin_request ? pinSettings(bank) : undefined,
    });
  }
  registerDistribution(bank);
}

/** Closes the cards for which the company has chosen this day. */
export function closeDueCards(bank: Bank): void {
  // The filter makes a list of its own, so changing the statuses in the loop doesn't disturb it.
  const waiting = documentsOf(bank).all.filter(
    ({ status, type }) => type === DocumentTypes.card_close_request && status === DocumentStatuses.in_progress,
  );
  for (const document of waiting) {
    const claim = document.body as AnyClaim;
    // A claim whose day hasn't come keeps its status and is looked at again in the next run.
    if (isForLater(claim)) continue;
    findCard(bank, bank.company(document.companyId)!, claim.accId).status = CLOSE;
    document.status = DocumentStatuses.end;
  }
}

function isForLater({ closeDate = '' }: AnyClaim): boolean {
  // Both sides are strings, so closeDate must have the format that toBankDay returns. A missing
  // date is an empty string, which is never greater, and the current day isn't greater either:
  // both mean at once.
  return closeDate > toBankDay();
}

/** The claim that sets the rules for all cards of an account. */
function registerDistribution(bank: Bank): void {
  // An account without cards is refused, so the claim can't end with success when it has changed
  // nothing.
  const cardsOf = ({ body, companyId }: Pick<BankDocument, 'body' | 'companyId'>) => {
    const cards = productBook(bank, bank.company(companyId)!).cards.filter(
      ({ accountId }) => accountId === String((body as CardChangeDto).corpAccId),
    );
    return cards.length ? cards : refuse(404, 4040, 'Карточный счёт не найден');
  };
  registerDocument(bank, {
    type: DocumentTypes.card_funds_distrib_request,
    title: 'Заявка на распределение средств по картам',
    check: (body, companyId) => void cardsOf({ body, companyId }),
    onSent: (document) => {
      for (const card of cardsOf(document)) card.moneyDistribution = 'Check';
      document.status = DocumentStatuses.end;
    },
  });
}

/** The PINs that the chips of the cards know. No request returns them. */
export function pinsOf(bank: Bank): Map<string, string> {
  // The keys are card ids; a later PIN claim for the same card replaces the former PIN.
  return bank.keep('card-pins', () => new Map<string, string>()).value;
}

/** Created with the first form, as it takes a while. */
function pinKeys(bank: Bank) {
  // The pair must stay the same between the form and the sending, or readPin couldn't decrypt what
  // the form has encrypted.
  return bank.own('pin-keys', () => generateKeyPairSync('rsa', { modulusLength: 2048 }));
}

function pinSettings(bank: Bank): Record<string, string> {
  return {
    // As a getter, it asks for the key pair when the setting is read, not when the claims are
    // registered.
    get pinPublicKey() {
      return pinKeys(bank).publicKey.export({ type: 'spki', format: 'der' }).toString('base64');
    },
  };
}

function readPin(bank: Bank, pin: string): string {
  try {
    const padding = constants.RSA_PKCS1_OAEP_PADDING;
    // The sender must use the same padding, OAEP with SHA-1, and encode the result in base64.
    return privateDecrypt({ key: pinKeys(bank).privateKey, padding, oaepHash: 'sha1' }, Buffer.from(pin, 'base64')).toString();
  } catch {
    // Decryption throws on damaged input or another key. The empty string turns that into an
    // ordinary refusal by the claim's check.
    return '';
  }
}
