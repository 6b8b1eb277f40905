/*
 * Registers the cash orders and the request that switches an account's electronic checkbook on or
 * off, and serves the dictionaries and employee data for them. A cash order goes through
 * checkClaim both as a form and before sending, and is then left in progress with no money moved.
 * The sandbox route plays the counter: it ends the order and books the amount between the account
 * and the cash desk. A checkbook request needs no such step, since sending it changes the account
 * and ends the document at once.
 */
import { CashTransactionsTypes } from 'corvane/claims/cash-order/data/cash-transactions-types.enum';
import type { ElectronicCheckbookRequestDto } from 'corvane/claims/electronic-checkbook/data/models/document-electronic-checkbook-request.model';
import { ElectronicCheckbookActionType } from 'corvane/claims/electronic-checkbook/data/enums/electronic-checkbook-action-type.enum';
import { isSet } from 'corvane/core/utils/flag.utils';
import type { DictionaryItemDto } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { CashRecipientDto } from 'corvane/user/models/employee-info-for-electronic-checkbook.model';
import { findAccount } from '../accounts/find-account';
import { offices } from '../atms/office-directory';
import { checkClaim, clarifiedSymbols, lastDay, minPaperAmount, readClaim } from '../cash/cash-rules';
import { denominations } from '../cash/denominations';
import { isSent } from '../documents/describe-document';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { ledgerOf, Party } from '../ledger/ledger';
import { toDto } from '../products/books';
import { publicService } from './dictionaries';
import { productBook } from './products';

const { cash_order, electronic_checkbook_order, electronic_checkbook_request, electronic_contribution_order } = DocumentTypes;

/**
 * The registration loop below runs over these entries, so a type added here becomes a cash order
 * with the same settings, checks and sending.
 */
const titles = {
  [cash_order]: 'Заявка на наличные',
  [electronic_checkbook_order]: 'Заказ наличных по электронному чеку',
  [electronic_contribution_order]: 'Заявка на взнос наличными',
};

/**
 * The employees' data below refers to the passport by its code `21`, so the two have to be changed
 * together.
 */
const documents: DictionaryItemDto[] = [
  { id: 1, code: '21', name: 'Паспорт гражданина РФ' },
  { id: 2, code: '31', name: 'Паспорт иностранного гражданина' },
  { id: 3, code: '12', name: 'Вид на жительство' },
];

/**
 * The bank's side of each cash booking: it receives what a contribution's opposite takes from the
 * account, and pays what a contribution adds to it.
 */
const counter: Party = { name: 'Касса банка', account: '20202810000000000001' };

/** Orders to withdraw, exchange and pay in cash, and the electronic checkbook, which replaces paper cheques. */
export default feature('cash-orders', ({ app, bank, at }) => {
  const { ClaimElectronicCheckbookClarification, ClaimElectronicCheckbookEmployees } = DocumentModuleOptions.Instance.EndPoints;
  publicService(bank, DictionaryTypes.cash_denomination, () => denominations);
  publicService(bank, DictionaryTypes.identity_document, () => documents);
  // The client gets a list with a single string, in which the symbols are joined by commas.
  app.get(at(ClaimElectronicCheckbookClarification), () => [clarifiedSymbols.join(',')]);

  /** The employees' identity documents that the bank has on record. */
  app.get(at(ClaimElectronicCheckbookEmployees), ({ company }): CashRecipientDto[] =>
    bank.users
      .filter(({ companyIds }) => companyIds.includes(company.id))
      .map(({ firstName, lastName, middleName, passport, phone }) => ({
        fullName: `${lastName} ${firstName} ${middleName}`,
        birthDate: '1988-04-12',
        birthPlace: 'г. Москва',
        docTypeId: '21',
        docSer: passport.split(' ')[0],
        docNum: passport.split(' ')[1],
        docDate: '2008-05-20',
        docOrgan: 'ОВД района Замоскворечье г. Москвы',
        docOrganCode: '770-001',
        countryCode: '643',
        address: 'г. Москва, ул. Люсиновская, д. 36, кв. 12',
        phoneNumber: phone,
        resident: 'true',
      })),
  );

  const listAccounts = (companyId: string) => {
    const { accounts } = productBook(bank, bank.company(companyId)!);
    // The cash orders and the checkbook request offer the same accounts. This choice only fills
    // the form; the rules for a document are applied by its own checks.
    const canHaveCash = accounts.filter(
      ({ currency, status, type }) => currency === 'RUB' && status === ProductStatusType.NEW && type === AccountTypes.PAYMENT,
    );
    return { accId: { accounts: canHaveCash.map(toDto) } };
  };

  // Object.entries gives its keys as plain strings, hence the cast back to document types.
  for (const [type, title] of Object.entries(titles) as [DocumentTypes, string][]) {
    registerDocument(bank, {
      type,
      title,
      settings: { notify: 'true', minAmount: String(minPaperAmount), docAfterDays: String(lastDay) },
      products: listAccounts,
      check: (body, companyId) => checkClaim(bank, companyId, type, body),
      // The same rules run again before sending, as a claim that was fine when it was filled in
      // may no longer be so.
      checkSending: ({ body, companyId }) => checkClaim(bank, companyId, type, body),
      onSent: (document) => {
        // The order stays in this state until the sandbox route carries it out.
        document.status = DocumentStatuses.in_progress;
        tellReceiver(document);
      },
    });
  }

  registerDocument(bank, {
    type: electronic_checkbook_request,
    title: 'Заявление об услуге «Электронный чек»',
    products: listAccounts,
    check: (body, companyId) => checkConnection(companyId, body),
    checkSending: ({ body, companyId }) => checkConnection(companyId, body),
    onSent: (document) => {
      const { accId, actionType } = document.body as ElectronicCheckbookRequestDto;
      // The flag is kept as text and read through isSet by the next check. It is written to the
      // object that findAccount returns, so that has to be the account in the book itself for the
      // change to last. Any action other than CREATE switches the service off.
      findAccount(bank, bank.company(document.companyId)!, accId).hasElectronicCheckbook =
        actionType === ElectronicCheckbookActionType.CREATE ? 'true' : 'false';
      // Nothing is left to be done at the bank, and an ended request no longer blocks the next one
      // for this account.
      document.status = DocumentStatuses.end;
    },
  });

  function checkConnection(companyId: string, { accId, actionType }: ElectronicCheckbookRequestDto): void {
    const account = findAccount(bank, bank.company(companyId)!, accId);
    const isConnection = actionType === ElectronicCheckbookActionType.CREATE;
    // The wanted state has to differ from the present one. If the service is on, both sides are
    // true for a request to connect, which is refused, while a request to disconnect passes; if it
    // is off, it is the other way round.
    if (isSet(account.hasElectronicCheckbook) === isConnection)
      refuse(400, 4010, isConnection ? 'К выбранному счету уже подключена услуга "Электронный чек"' : 'Услуга уже отключена');
    const others = documentsOf(bank).of(companyId, electronic_checkbook_request);
    // A request that was sent but hasn't ended blocks any other for the same account, whether it
    // connects or disconnects. Unsent ones don't count, and neither do ended ones, whose result
    // the account already shows.
    if (others.some((other) => isSent(other) && other.status !== DocumentStatuses.end && other.body['accId'] === accId))
      refuse(400, 4010, 'Заявка на подключение данного счета уже создана');
  }

  function tellReceiver({ body, type }: BankDocument): void {
    // Nobody is told unless the order asks for it, even if a phone or an email is filled in.
    if (!isSet(body['notifyReceiverEnabled'])) return;
    const { date, office } = readClaim(type, body);
    const { addr, objname } = offices.find(({ absCode }) => absCode === office) ?? {};
    // The date is turned round for reading: `2026-05-09` becomes `09.05.2026`.
    const text = `Наличные будут готовы ${date.split('-').reverse().join('.')}: ${objname}, ${addr}`;
    // Phone and email are independent of each other: each one that is filled in gets the same
    // text, and with neither nothing is sent. `as const` keeps the channels as literal types for
    // `send`.
    for (const [channel, to] of [
      ['sms', body['notifyReceiverPhone']],
      ['email', body['notifyReceiverEmail']],
    ] as const)
      if (to) bank.send({ to: String(to), channel, text });
  }

  /** For journeys and tests by hand: carries out an order at the counter and changes the account's balance. */
  app.post<{ Params: { id: string } }>('/sandbox/cash/:id', ({ params }) => {
    // The order is found by its id alone among the documents of all companies, so the company is
    // taken from the document and not from the request.
    const document = documentsOf(bank).all.find(({ id }) => id === params.id) ?? refuse(404, 4041, 'Документ не найден');
    const { body, companyId, id, number, type } = document;
    const { cents, kind } = readClaim(type, body);
    // Set before the kind is looked at, so that an exchange, which returns early, is ended as
    // well.
    document.status = DocumentStatuses.end;
    // An exchange of banknotes doesn't change the balance.
    if (kind === CashTransactionsTypes.exchange) return { ok: true };
    const account = findAccount(bank, bank.company(companyId)!, body['accId']).number;
    // A contribution moves money from the counter to the account; every other type moves it from
    // the account to the counter.
    const [from, to] = type === electronic_contribution_order ? [counter, account] : [account, counter];
    const purpose = type === electronic_contribution_order ? 'Взнос наличных' : 'Выдача наличных';
    // The key is built from the document's id, so each call for the same order comes to the ledger
    // with the same key.
    ledgerOf(bank).transfer({ key: `cash-${id}`, from, to, cents, purpose, documentNumber: number, documentId: id, kind: '04' });
    return { ok: true };
  });
});
