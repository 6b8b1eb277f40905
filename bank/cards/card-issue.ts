/*
 * Takes the claims for a new card, either on an existing card account or together with a new one,
 * and issues the card when such a claim is sent. Both claims share checkIssue and issue, and the
 * flag withAccount tells them apart. A claim may also refer to another claim that is to open the
 * account: issue writes the new account's id into that document's body, and findAccount reads it
 * from there. The holder comes from the bank's list of employees or from the data in the claim.
 */
import dayjs from 'dayjs';

import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { IdentityDocumentType } from 'corvane/employee/enums/identity-document-type.enum';
import { CardProcStatus } from 'corvane/products/cards/enums/card-proc-status.enum';
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import { CardAlerts, dataAgreementSetting } from 'corvane/products/cards/issue/card-issue.enums';
import type { CardIssueDto } from 'corvane/products/cards/issue/card-issue.dto';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { BankDocument, DocumentBody } from '../documents/document-kind';
import { documentsOf, registerDocument } from '../documents/engine';
import { productBook } from '../features/products';
import { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { Company, maskPhone } from '../frame/people';
import { addCard, getNextId, openAccount } from '../products/books';
import { createCardNumber, newExpiry } from './card-blanks';
import { CardHolder, cardHoldersOf } from './card-holders';
import { cardCategories, paymentSystems } from './card-offers';

const wrongField = 4002;
const ownerDocuments: string[] = [IdentityDocumentType.RUSSIAN_PASSPORT, IdentityDocumentType.FOREIGN_PASSPORT];

/** The bank's reasons against a virtual card, in its own words. */
const cardAlerts: Record<CardAlerts, string> = {
  [CardAlerts.EIO_CARD]: 'Заявку на виртуальную карту может оформить только руководитель компании',
  [CardAlerts.EXPIRATION_DATE_PASSPORT]: 'Паспорт держателя просрочен. Обновите его данные в офисе банка',
  [CardAlerts.SMS_PHONE]: 'У держателя нет российского номера для SMS. Добавьте его в офисе банка',
  [CardAlerts.FIRST_CARD]:
    'Уважаемый Клиент! Заявка на выпуск карты не может быть исполнена. По условиям продукта Держатель может иметь не более одной действующей Виртуальной карты.',
  [CardAlerts.CARD_AGREEMENT]: 'Уважаемый Клиент! Дождитесь исполнения Банком заявки на выпуск Виртуальной карты.',
  [CardAlerts.DNT_NUMBER_TRUE]: 'Номер {phone} нужно подтвердить: позвоните в банк или придите в офис',
  [CardAlerts.DNT_UL_EXAM]: 'Доверенный номер держателя не подтверждён. Обратитесь в офис банка',
};

const dataAgreement =
  'Банк обрабатывает персональные данные держателя, чтобы выпустить карту и обслуживать её: имя, дату и место рождения, документ, адрес и телефон. Данные хранятся, пока действует карта, и ещё пять лет. Согласие можно отозвать письмом в банк.';

export function registerCardIssue(bank: Bank): void {
  for (const type of [DocumentTypes.open_card_request, DocumentTypes.open_acc_card_request]) {
    const withAccount = type === DocumentTypes.open_acc_card_request;
    // Created anew in each turn of the loop, so it keeps the withAccount of its own claim type.
    const check = (body: DocumentBody, companyId: string) => checkIssue(bank, bank.company(companyId)!, body as CardIssueDto, withAccount);
    registerDocument(bank, {
      type,
      title: withAccount ? 'Заявление на открытие счета и выпуск карты' : 'Заявление на выпуск карты',
      check: (body, companyId) => void check(body, companyId),
      // A claim that refers to an account still to be opened passes the general check, so it can
      // be prepared early. It can't be sent until that account exists, because issue needs an
      // account to put the card on.
      checkSending: ({ body, companyId }) => {
        check(body, companyId);
        if (!withAccount && !findAccount(bank, bank.company(companyId)!, body as CardIssueDto))
          refuse(409, 4091, 'Карточный счёт ещё не открыт');
      },
      onSent: (document) => issue(bank, document, withAccount),
      settings: { ...cardAlerts, [dataAgreementSetting]: dataAgreement },
    });
  }
}

/** True if the holder already has a virtual card that isn't closed. */
export function hasVirtualCard(bank: Bank, company: Company, fullName?: string): boolean {
  // Names are compared without regard to case. A card without a holder is skipped, or it would
  // match a claim without a name, as both would be undefined.
  return productBook(bank, company).cards.some(
    ({ cardHolder, cardMode, status }) =>
      String(cardMode) === String(ViewCard.VIRTUAL) &&
      status !== ProductStatusType.CLOSE &&
      Boolean(cardHolder) &&
      cardHolder?.toLowerCase() === fullName?.toLowerCase(),
  );
}

function checkIssue(bank: Bank, company: Company, claim: CardIssueDto, withAccount: boolean): void {
  // A missing account isn't a fault by itself: it may be opened by this claim or by the one in
  // openAccId.
  const account = findAccount(bank, company, claim);
  const isVirtual = String(claim.viewCard) === String(ViewCard.VIRTUAL);
  // The payment system must be offered for the chosen kind of card, so a code that exists only for
  // the other kind is refused.
  const system = paymentSystems.find(({ cardMode, code }) => cardMode === String(claim.viewCard) && code === claim.paymentSystem);
  // Only capital Latin letters pass here, along with digits, spaces, ampersands and hyphens, 22
  // characters at most.
  const isTyped = (name?: string) => /^[A-Z\d &-]{1,22}$/.test(name ?? '');
  // Each pair says whether something is wrong and what to tell the client. The whole list is
  // worked out before one is picked, so every condition must cope with fields that are missing
  // because of an earlier fault.
  const faults: [boolean, string][] = [
    [!withAccount && !account && !claim.openAccId, 'Выберите карточный счёт'],
    [withAccount && !claim.businessCardCurr, 'Выберите валюту счёта'],
    [!system, 'Выберите платёжную систему'],
    [!cardCategories.some(({ id }) => String(id) === claim.cardCategory), 'Выберите вид карты'],
    [!findHolder(bank, company, claim), 'Укажите держателя карты'],
    // A claim can only name two kinds of documents: a citizen's passport, or any other one.
    [Boolean(claim.ownerDocType) && !ownerDocuments.includes(claim.ownerDocType!), 'Укажите документ держателя карты'],
    [![claim.ownerEmbosName, claim.companyEmbosName].every(isTyped), 'Проверьте имена на карте'],
    [isSet(claim.smsInform) && !/^7\d{10}$/.test(claim.smsPhone ?? ''), 'Проверьте номер телефона'],
    [isVirtual && hasVirtualCard(bank, company, claim.ownerFullname), 'У держателя уже есть действующая виртуальная карта'],
  ];
  // Only the first fault is reported, so the order of the pairs decides which message the client
  // sees.
  const fault = faults.find(([isWrong]) => isWrong);
  if (fault) refuse(400, wrongField, fault[1]);
}

/** The card account that pays. If the claim refers to one that is still to be opened, it is found once the bank has opened it. */
function findAccount(bank: Bank, company: Company, { accId, openAccId }: CardIssueDto) {
  // openAccId wins over accId. Until the other claim has been carried out, its body has no
  // accountId; the search is then for the text 'undefined' and finds no account.
  const paying = openAccId ? documentsOf(bank).get(company.id, openAccId).body['accountId'] : accId;
  // The account must also be open and be a card account, so the id of an ordinary account isn't
  // accepted.
  return productBook(bank, company).accounts.find(
    ({ id, status, type }) => id === String(paying) && status === ProductStatusType.NEW && Number(type) === AccountTypes.SPECIAL_CARD,
  );
}

/** An employee whom the bank knows, or a new person with all their data. */
function findHolder(bank: Bank, company: Company, claim: CardIssueDto): Partial<CardHolder> | undefined {
  // Once the claim names an employee, only that id counts: an unknown one gives no holder, even if
  // the claim has a person's data too.
  if (claim.employeeId) return cardHoldersOf(bank, company).find(({ employeeId }) => employeeId === claim.employeeId);
  const { ownerAddrReg, ownerBirthdate, ownerDocNum, ownerFullname } = claim;
  // Address, birth date, document number and name are all required; if one is empty, there is no
  // holder and checkIssue refuses the claim.
  return ownerAddrReg && ownerBirthdate && ownerDocNum && ownerFullname ? { fullName: ownerFullname } : undefined;
}

/**
 * Relies on the checks made before sending: an existing account is taken here without another
 * test.
 */
function issue(bank: Bank, document: BankDocument, withAccount: boolean): void {
  const company = bank.company(document.companyId)!;
  const claim = document.body as CardIssueDto;
  const book = productBook(bank, company);
  // The claim may say RUR, but the account is opened in RUB. Other codes, such as USD, stay as
  // they are, and a missing one means RUB.
  const currency = claim.businessCardCurr === 'RUR' ? 'RUB' : (claim.businessCardCurr ?? 'RUB');
  const account = withAccount
    ? openAccount(company, book, currency, '', { openDate: dayjs().format('YYYY-MM-DD') })
    : findAccount(bank, company, claim)!;
  if (withAccount) {
    // findAccount accepts only accounts of this type, so without it later claims couldn't put a
    // card on the new account.
    Object.assign(account, { title: 'Карточный счёт', type: AccountTypes.SPECIAL_CARD, subType: '7', isCorp: true });
    // A claim that refers to this document through openAccId gets its account from this field.
    document.body['accountId'] = account.id;
  }

  const id = getNextId(book);
  const pan = createCardNumber(claim.paymentSystem);
  const isVirtual = String(claim.viewCard) === String(ViewCard.VIRTUAL);
  const category = cardCategories.find((one) => String(one.id) === claim.cardCategory);
  // For an employee the name comes from the bank's list and not from the claim.
  const { fullName = '' } = findHolder(bank, company, claim) ?? {};
  // The full name starts with the surname, so the first two words give the short one: 'Сомова Вера
  // Ильинична' becomes 'Сомова Вера'. The flag for B2C is stored as the text 'true' or 'false', in
  // the same form as the B2C claim sets it.
  addCard(book, account, pan, {
    id,
    openDate: dayjs().format('YYYY-MM-DD'),
    expire: newExpiry(),
    cardMode: isVirtual ? ViewCard.VIRTUAL : ViewCard.PLASTIC,
    cardCategoryCaption: category?.caption,
    cardTypeCaption: claim.paymentSystem === 'MasterCard' ? 'Mastercard' : 'МИР',
    paymentSystem: claim.paymentSystem,
    cardHolder: fullName,
    cardHolderName: fullName.split(' ').slice(0, 2).join(' '),
    cardHolderPhoneMask: claim.trustedSmsPhone ? maskPhone(claim.trustedSmsPhone) : undefined,
    embossingName: claim.ownerEmbosName,
    embossCompany: claim.companyEmbosName,
    // A plastic card waits at the office until its holder sets a PIN.
    procStatus: isVirtual ? CardProcStatus.Active : CardProcStatus.SetPin,
    smsInform: isSet(claim.smsInform) ? 1 : 0,
    smsWhoInform: Number(claim.smsWhoInform ?? 0),
    phoneSmsInform: claim.smsPhone,
    stateB2C: String(Boolean(claim.b2cTypes)),
  });
  // This comes last, so the document isn't marked as finished if opening the account or adding the
  // card throws.
  document.status = DocumentStatuses.end;
}
