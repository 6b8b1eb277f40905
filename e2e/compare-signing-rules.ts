/*
 * Compares the bank's rules with the app's rules for the same documents and prints the differences: which accounts need money before a
 * document is signed, which claims already wait, and what has run out since the document was saved. It is a separate program, as the
 * journeys' compiler can't create Angular services.
 */
import '@angular/compiler';
import '../tools/on-day';

import { mock } from 'node:test';

import { Injector, runInInjectionContext } from '@angular/core';
import dayjs from 'dayjs';
import { defer, firstValueFrom, isObservable, Observable, of, throwError } from 'rxjs';

import { AtmModel } from 'corvane/atm/atm.model';
import { AtmService } from 'corvane/atm/atm.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DealPassModel } from 'corvane/currency-control/contracts/deal-pass.model';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import { CurrencyExchangeService } from 'corvane/currency-exchange/currency-exchange.service';
import { CurrencyPairRatePrimeModel } from 'corvane/currency-exchange/rates/currency-pair-rate-prime.model';
import { AwaitedClaimsService } from 'corvane/document/awaited-claims.service';
import { CompleteListService } from 'corvane/document/complete-list.service';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { createDocumentFromDto } from 'corvane/document/create-document';
import { DocumentService } from 'corvane/document/document.service';
import { registerDocumentKinds, requireDocumentKind } from 'corvane/document/kinds/document-kind';
import type { Cost } from 'corvane/document/kinds/signing-terms';
import type { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { CreditService } from 'corvane/products/credits/credit.service';
import { calculateSum } from 'corvane/products/credits/view-models/calculate-sum';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { ProductService } from 'corvane/products/core/product.service';
import { DepositService } from 'corvane/products/deposits/deposit.service';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { SigningDoor } from 'corvane/signing/door/signing-door';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { allKinds } from 'src/app.mobile/document-kinds';
import { offices } from '../bank/atms/office-directory';
import { isOverdraft } from '../bank/credits/credit-book';
import { listFirmRates } from '../bank/currency/rates';
import { contractsOf } from '../bank/currency-control/contract-book';
import { writeNotices } from '../bank/currency-control/notices';
import { BankDocument, documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { userBook } from '../bank/features/user';
import { Bank } from '../bank/frame/bank';
import { toAgreedJson } from '../bank/frame/as-agreed';
import { Refusal } from '../bank/frame/feature';
import { toAccountDto, toCardDto, toDto } from '../bank/products/books';
import { findCode } from '../bank/sbp-b2b/payment-codes';
import { createBankServer } from '../bank/server';
import { companyId, openNextDays, Stored, storedDocuments } from './stored-documents';
import { letWait } from './waiting-documents';

/**
 * The rounding is needed because a decimal sum times 100 can miss the whole cent: 1.1 * 100 gives
 * 110.00000000000001, which becomes 110.
 */
const toCents = (amount: number) => Math.round(amount * 100);

// Has to run before the comparisons at the end of the program, since getCost looks up the kind of
// each document.
registerDocumentKinds(allKinds);

/**
 * The only error code that counts as a lack of money in findUnforeseenCosts. A refusal with
 * another code says nothing about an account.
 */
const noMoney = 4005;
/** In cents: besides a tenth of the sum no fee is higher. Some are only known to the bank. */
const mostFee = 5000_00;
/** The days after which the documents are signed, within the bank's hours and after them. */
const waits = [0, 1, 5, 31, 100, 430];
/**
 * Hours at the offset +03:00, as getMoment builds them. The deposits are open at the first hour
 * and closed at the second.
 */
const [workingHour, lateHour] = [12, 23];
/**
 * The signature that put adds unless told otherwise, and that findMissedTimes lends to a waiting
 * document. Its time is the real start of the program, taken before the clock is replaced.
 */
const signature = { login: 'demo', means: 'SMS', signedAt: new Date().toISOString() };
const paper = { id: '1', fileName: 'contract.pdf', type: 'application/pdf', content: Buffer.from('%PDF-1.4') };

/**
 * Stores a sample in the bank and returns the bank's document. A sample that answers another
 * document gets the newest document of that type as its parent, which is why the notices are
 * written before the search. An empty list of signatures makes a document that nobody has signed
 * yet.
 */
function put(bank: Bank, { answers, body, type }: Stored, signatures = [signature]): BankDocument {
  const documents = documentsOf(bank);
  if (answers) writeNotices(bank, companyId);
  const parentId = answers && documents.of(companyId, answers).at(-1)?.id;
  // The samples are shared by all three comparisons, so the bank gets a copy of the body. Without
  // a parent the spread adds no field at all.
  const record = { ...structuredClone(body), ...(parentId && { parentId }) };
  return documents.add({ companyId, type, createdBy: 'demo', body: record, signatures, attachments: [paper] });
}

/** The document as the app reads it. */
function read(bank: Bank, document: BankDocument): DocumentBaseModel {
  // The way through JSON text leaves the app only what a real answer could carry: no dates,
  // methods or references to the bank's objects.
  return createDocumentFromDto(JSON.parse(toAgreedJson(documentsOf(bank).toDto(document, 'demo'))) as DocumentBaseDto);
}

/**
 * Runs the app's own cost rule for the kind of the document, with the bank's accounts and rates in
 * place of the services that would ask for them. The commission is 0 here, so fees don't show up
 * in the result; the caller allows for them with mostFee.
 */
async function getCost(bank: Bank, document: DocumentBaseModel): Promise<Cost[]> {
  const terms = requireDocumentKind(document.DocType!).signing;
  // Such a kind has no cost rule to call. With the empty list the caller reports each account from
  // which the bank wants money after all.
  if (terms === 'never') return [];
  const accounts = productBook(bank, bank.company(companyId)!).accounts.map((account) => new AccountModel(toAccountDto(account)));
  const rates = new CurrencyPairRatePrimeModel({ exchangeRateList: listFirmRates() });
  const injector = Injector.create({
    providers: [
      { provide: CurrencyExchangeService, useValue: { getCurrPairPrime: () => of(rates) } },
      { provide: DocumentService, useValue: { getCommission: () => of({ Amount: 0 }) } },
      { provide: ProductService, useValue: { getAccounts: () => of(accounts) } },
    ],
  });
  // A cost rule may call inject(), which works only while this function runs. The rule answers
  // with a plain list or with an observable, of which the first value counts.
  const cost = runInInjectionContext(injector, () => terms.cost(document));
  return isObservable(cost) ? firstValueFrom(cost) : cost;
}

/** Returns the bank's reason to refuse the signed document, if there is one. */
function getRefusal(bank: Bank, document: BankDocument): Refusal | undefined {
  try {
    // The check has no result of use: it refuses by throwing. A kind without a check counts as
    // accepted.
    documentsOf(bank).kindOf(document.type).checkSending?.(document);
    return undefined;
  } catch (failure) {
    // Only a Refusal is an answer of the bank. Any other failure is passed on and ends the
    // program, so that it isn't taken for a rule.
    if (failure instanceof Refusal) return failure;
    throw failure;
  }
}

/** Empties one account after the other and checks whether the app knows that the document needs its money, and how much of it. */
async function findUnforeseenCosts(bank: Bank): Promise<string[]> {
  const findings: string[] = [];
  for (const [title, stored] of Object.entries(storedDocuments)) {
    // Each sample starts from fresh books, so documents and balances of the sample before it can't
    // influence the answer.
    bank.reset();
    openNextDays(bank);
    const document = put(bank, stored);
    const { accounts, credits } = productBook(bank, bank.company(companyId)!);
    // A billion on each account, in cents, so that later only the account that is emptied can run
    // short.
    for (const account of accounts) Object.assign(account, { cents: 1_000_000_000_00, stays: undefined });
    // An overdraft would pay in place of an empty account.
    for (const credit of credits.filter(isOverdraft)) credit.creditInformation = {};
    // Asked while all the accounts are full: a refusal at this point has a reason other than an
    // empty account and is reported by its text.
    const other = getRefusal(bank, document);
    if (other) findings.push(`${title}: ${other.errorText}`);
    // If the app's rule fails, that is a finding of its own. The document then counts as one
    // without costs, and the loop goes on with the other samples.
    const named = await getCost(bank, read(bank, document)).catch((failure: unknown): Cost[] => {
      findings.push(`${title}: ${failure}`);
      return [];
    });
    for (const account of accounts) {
      const former = account.cents;
      account.cents = 0;
      // A function and not a value, because it is asked again after each change of the balance
      // below.
      const isShort = () => getRefusal(bank, document)?.errorCode === noMoney;
      const isNeeded = isShort();
      // A cost names its account by id or by number, and the name may not be a string, hence the
      // conversion.
      const costs = named.filter(({ account: name }) => [account.id, account.number].includes(String(name)));
      // Only this direction is reported. An account that the app names although the bank can do
      // without it is no finding.
      if (isNeeded && !costs.length) findings.push(`${title}: ${account.title}`);
      // Several costs on one account are added up, and one without an amount counts as 0. Costs of
      // 1000.00 and 50.00 make 105,000 cents: the bank must still refuse at 104,999 and must
      // accept at 115,500 + 500,000 = 615,500.
      const needed = toCents(calculateSum(costs.map(({ amount }) => Number(amount ?? 0))));
      account.cents = needed - 1;
      // With a need of 0 there is no smaller sum to try, so the check is skipped.
      if (isNeeded && needed && !isShort()) findings.push(`${title}: less than ${needed} cents is enough on ${account.title}`);
      account.cents = Math.round(needed * 1.1) + mostFee;
      if (isNeeded && isShort()) findings.push(`${title}: ${needed} cents and the fee aren't enough on ${account.title}`);
      // The account is filled again before the next one is emptied, as only one may be short at a
      // time.
      account.cents = former;
    }
  }
  return findings;
}

/**
 * Puts the same document into the bank twice, once signed and once not, and asks the app whether
 * the first one stands in the way of the second. The sample's isOnlyOnce says what is expected,
 * and a difference in either direction is a finding.
 */
async function findMissedClaims(bank: Bank): Promise<string[]> {
  const findings: string[] = [];
  for (const [title, stored] of Object.entries(storedDocuments)) {
    bank.reset();
    openNextDays(bank);
    // With two signatures needed, the single one that put adds leaves the first document waiting
    // for the other.
    documentsOf(bank).signaturesNeeded.set(stored.type, 2);
    const waiting = read(bank, put(bank, stored));
    const fresh = read(bank, put(bank, stored, []));
    // The list holds the new document too, as findSame has to tell it from the one that waits.
    const lists = { read: () => of({ documents: [waiting, fresh] }) } as unknown as CompleteListService;
    const found = await firstValueFrom(new AwaitedClaimsService(lists).findSame(fresh));
    // Comparing by reference works because the list hands out these very objects. If the app found
    // the new document itself, that wouldn't count as a refusal.
    const isRefused = found?.document === waiting;
    if (isRefused !== !!stored.isOnlyOnce) findings.push(`${title}: a second one is ${isRefused ? 'refused' : 'signed'}`);
  }
  return findings;
}

/**
 * The values are also the last words of a finding, so they have to read well after "the app".
 */
type Verdict = 'refuses it' | 'warns of it' | 'signs it';

/**
 * Documents that somebody signs long after they were saved: what the bank refuses by then, the app must refuse before the signature, or
 * warn of it when others still have to sign, and all else it must sign.
 */
async function findMissedTimes(bank: Bank, openDeposits: (isOpen: boolean) => Promise<unknown>): Promise<string[]> {
  // From the text of a finding to the moment when it first came up. A difference that lasts
  // through all later days is thus printed once. Logged failures have an empty moment.
  const findings = new Map<string, string>();
  // A question that fails doesn't keep anybody from signing, so the door only logs it.
  const log = mock.method(console, 'error', (text: string, failure: unknown) => findings.set(`${text} ${failure}`, ''));
  // Taken from the real clock before it is replaced. All waits count from this day; a dayjs()
  // inside getMoment would add each wait to the days already passed.
  const today = dayjs();
  // For 5 days and hour 23 this is the fifth day from today at 23:00 +03:00, which is 20:00 UTC,
  // whatever the time zone of the machine.
  const getMoment = (days: number, hour: number) => Date.parse(`${today.add(days, 'day').format('YYYY-MM-DD')}T${hour}:00+03:00`);
  // Only the date is held still; real timers go on, so the server's asynchronous work isn't
  // stopped. It comes before the reset, so that the documents are saved at this moment.
  mock.timers.enable({ apis: ['Date'], now: getMoment(0, workingHour) });
  bank.reset();
  openNextDays(bank);
  const stored = Object.entries(storedDocuments).map(([title, { body, ...one }]) => {
    // The day of saving by the replaced clock. A sample with a docDate of its own keeps it,
    // because its body is spread last.
    const docDate = dayjs().format('YYYY-MM-DD');
    return [title, put(bank, { ...one, body: { docDate, ...body } }, [])] as const;
  });
  const waiting = [...stored, ...letWait(bank)];
  // Full accounts keep a lack of money out of this comparison, which is about time alone.
  for (const account of productBook(bank, bank.company(companyId)!).accounts)
    Object.assign(account, { cents: 1_000_000_000_00, stays: undefined });

  // Gives [0, 12], [0, 23], [1, 12] and so on, twelve moments in all. They must ascend, or "first
  // after" in a finding would be wrong.
  for (const [days, hour] of waits.flatMap((wait) => [workingHour, lateHour].map((one) => [wait, one]))) {
    mock.timers.setTime(getMoment(days, hour));
    // Changes the bank's side, while the last argument of openDoor changes the app's. Both must
    // follow the same hour.
    await openDeposits(hour === workingHour);
    for (const right of [SignatureTypeEnum.Single, SignatureTypeEnum.First]) {
      // The bank and the door have to agree on the user's right, since it decides whether one
      // signature is enough.
      userBook(bank).rights.set(`demo/${companyId}`, { type: right });
      const door = openDoor(bank, right, hour === workingHour);
      for (const [title, document] of waiting) {
        // A copy, so that the stored document is still unsigned at the next moment and for the
        // next right.
        const signed = { ...document, signatures: [signature] };
        const refusal = getRefusal(bank, signed)?.errorText;
        const expected: Verdict = !refusal ? 'signs it' : documentsOf(bank).isSigned(signed) ? 'refuses it' : 'warns of it';
        const verdict = await judge(door, read(bank, document));
        // Runs of digits and dots are blanked, so a refusal that names another date or sum on each
        // day stays one finding: "by 01.02.2030" becomes "by …".
        const finding = `${title}, "${right}": the bank says "${refusal?.replace(/[\d.]+/g, '…')}", the app ${verdict}`;
        if (verdict !== expected && !findings.has(finding)) findings.set(finding, `, first after ${days} days at ${hour}:00`);
      }
    }
  }
  // The real clock and console come back before the server is closed and the result is printed.
  mock.timers.reset();
  log.mock.restore();
  return [...findings].map((finding) => finding.join('')).sort();
}

/** The door to the signature for a user with this right. It asks the bank's own books. */
function openDoor(bank: Bank, right: SignatureTypeEnum, areDepositsOpen: boolean): SigningDoor {
  const { accounts, cards, creditLines } = productBook(bank, bank.company(companyId)!);
  // The answer is worked out on subscription, so it reflects the bank at that moment. A refusal
  // becomes the ErrorModel with a status code that the app knows from its requests; any other
  // failure goes through as it is.
  const ask = <T>(answer: () => T): Observable<T> =>
    defer(() => {
      try {
        return of(answer());
      } catch (failure) {
        if (failure instanceof Refusal) throw Object.assign(new ErrorModel(), { StatusCode: failure.statusCode });
        throw failure;
      }
    });
  const readCards = () => of(cards.map((card) => new CardModel(toCardDto(card, accounts))));
  // One object plays all the services listed below. That works as long as no two of them need
  // different answers under the same name.
  const services = {
    companyId,
    checkCreateTime: () => of({ Data: { isAllowed: areDepositsOpen, errMsg: 'Закрыто' } }),
    // Finds nothing on purpose: findMissedClaims compares the claims.
    findSame: () => of(undefined),
    getBranchByAbsCode: (code: string) => of(offices.map((office) => AtmModel.fromDto(office)).find(({ AbsCode }) => AbsCode === code)),
    getCards: readCards,
    getCreditLines: () => of([]),
    getCredits: () => of([]),
    getCommission: () => of({ Amount: 0 }),
    getContractListWithoutCache: () => of(DealPassModel.prepareData(contractsOf(bank, bank.company(companyId)!).contracts)),
    getEmployee: () => of({ SignatureTypeName: right }),
    getPaymentInfo: (code: string) => ask(() => findCode(bank, code).info),
    getSettings: (type: DocumentTypes) => {
      // A kind may have no settings, a fixed set, or a function of the company. The values are
      // handed over as text, so false becomes 'false'.
      const { settings = {} } = documentsOf(bank).kindOf(type);
      const values = Object.entries(typeof settings === 'function' ? settings(companyId) : settings);
      return of(new DocSettings(values.map(([name, value]) => ({ name, value: String(value) }))));
    },
    // Without them the door leaves money to the bank: the costs are compared above.
    readAccounts: () => throwError(() => new Error('Not read')),
    readCards,
    readCreditLines: () => of(creditLines.map((line) => new CreditLineModel(toDto(line)))),
  };
  const asked = [
    AtmService,
    AwaitedClaimsService,
    CreditService,
    CurrencyControlService,
    DepositService,
    DocumentService,
    ProductService,
    SbpB2bService,
    UserCorporateBaseService,
  ];
  // A service that the door asks for must be in the list above, or the injector throws when it is
  // requested.
  const injector = Injector.create({ providers: asked.map((provide) => ({ provide, useValue: services })) });
  return new SigningDoor(services as unknown as DocumentService, injector);
}

async function judge(door: SigningDoor, document: DocumentBaseModel): Promise<Verdict> {
  const paper = { document, rows: [], content: '', isOnlySigned: false };
  const { refused, warnings } = await firstValueFrom(door.examine([paper], { isSentNext: true }));
  // A refusal outweighs a warning: a document with both counts as refused.
  return refused.length ? 'refuses it' : warnings.length ? 'warns of it' : 'signs it';
}

/**
 * The program and the server share this bank, so changes made directly to its books show in the
 * server's answers and the other way round.
 */
const { app, bank } = await createBankServer();
const openDeposits = (isOpen: boolean) => app.inject({ method: 'POST', url: '/sandbox/deposits', payload: { isOpen } });
/**
 * The three run one after the other, because each resets and fills the same bank, and the last one
 * also replaces the clock and console.error for the whole process.
 */
const findings = {
  unforeseenCosts: await findUnforeseenCosts(bank),
  missedClaims: await findMissedClaims(bank),
  missedTimes: await findMissedTimes(bank, openDeposits),
};
// One line of JSON; a comparison without differences shows up as an empty list.
console.log(JSON.stringify(findings));
await app.close();
