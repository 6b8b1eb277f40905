/*
 * Compares the bank's rules with the app's rules for the same documents and prints the differences: which accounts need money before a
 * document is signed, and which claims already wait. It is a separate program, as the journeys' compiler can't create Angular services.
 */
import '@angular/compiler';

import { Injector, runInInjectionContext } from '@angular/core';
import dayjs from 'dayjs';
import { firstValueFrom, isObservable, of } from 'rxjs';

import { AtmService } from 'corvane/atm/atm.service';
import { AwaitedClaimsService } from 'corvane/document/awaited-claims.service';
import { createDocumentFromDto } from 'corvane/document/create-document';
import { DocumentService } from 'corvane/document/document.service';
import type { Cost } from 'corvane/document/kinds/signing-terms';
import { registerDocumentKinds, requireDocumentKind } from 'corvane/document/kinds/document-kind';
import type { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { HistoryService } from 'corvane/history/history.service';
import { calculateSum } from 'corvane/products/credits/view-models/calculate-sum';
import { ProductService } from 'corvane/products/core/product.service';
import { allKinds } from 'src/app.mobile/document-kinds';
import { isOverdraft } from '../bank/credits/credit-book';
import { writeNotices } from '../bank/currency-control/notices';
import { BankDocument, documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { Refusal } from '../bank/frame/feature';
import { createBankServer } from '../bank/server';
import { companyId, openNextWeek, Stored, storedDocuments } from './stored-documents';

const toCents = (amount: number) => Math.round(amount * 100);

registerDocumentKinds(allKinds);

const noMoney = 4005;
/** In cents: besides a tenth of the sum no fee is higher. Some are only known to the bank. */
const mostFee = 5000_00;
const signature = { login: 'demo', means: 'SMS', signedAt: new Date().toISOString() };
const paper = { id: '1', fileName: 'contract.pdf', type: 'application/pdf', content: Buffer.from('%PDF-1.4') };

function put(bank: Bank, { answers, body, type }: Stored, signatures = [signature]): BankDocument {
  const documents = documentsOf(bank);
  if (answers) writeNotices(bank, companyId);
  const parentId = answers && documents.of(companyId, answers).at(-1)?.id;
  const record = { ...structuredClone(body), ...(parentId && { parentId }) };
  return documents.add({ companyId, type, createdBy: 'demo', body: record, signatures, attachments: [paper] });
}

/** The document as the app reads it. */
function read(bank: Bank, document: BankDocument): DocumentBaseModel {
  return createDocumentFromDto(documentsOf(bank).toDto(document, 'demo') as DocumentBaseDto);
}

async function getCost(document: DocumentBaseModel): Promise<Cost[]> {
  const terms = requireDocumentKind(document.DocType!).signing;
  if (terms === 'never') return [];
  const injector = Injector.create({ providers: [{ provide: DocumentService, useValue: { getCommission: () => of({ Amount: 0 }) } }] });
  const cost = runInInjectionContext(injector, () => terms.cost(document));
  return isObservable(cost) ? firstValueFrom(cost) : cost;
}

/** Returns the bank's reason to refuse the signed document, if there is one. */
function getRefusal(bank: Bank, document: BankDocument): Refusal | undefined {
  try {
    documentsOf(bank).kindOf(document.type).checkSending?.(document);
    return undefined;
  } catch (failure) {
    if (failure instanceof Refusal) return failure;
    throw failure;
  }
}

/** Empties one account after the other and checks whether the app knows that the document needs its money, and how much of it. */
async function findUnforeseenCosts(bank: Bank): Promise<string[]> {
  const findings: string[] = [];
  for (const [title, stored] of Object.entries(storedDocuments)) {
    bank.reset();
    openNextWeek(bank);
    const document = put(bank, stored);
    const { accounts, credits } = productBook(bank, bank.company(companyId)!);
    for (const account of accounts) Object.assign(account, { cents: 1_000_000_000_00, stays: undefined });
    // An overdraft would pay in place of an empty account.
    for (const credit of credits.filter(isOverdraft)) credit.creditInformation = {};
    const other = getRefusal(bank, document);
    if (other) findings.push(`${title}: ${other.errorText}`);
    const named = await getCost(read(bank, document)).catch((failure: unknown): Cost[] => {
      findings.push(`${title}: ${failure}`);
      return [];
    });
    for (const account of accounts) {
      const former = account.cents;
      account.cents = 0;
      const isShort = () => getRefusal(bank, document)?.errorCode === noMoney;
      const isNeeded = isShort();
      const costs = named.filter(({ account: name }) => [account.id, account.number].includes(String(name)));
      if (isNeeded && !costs.length) findings.push(`${title}: ${account.title}`);
      const needed = toCents(calculateSum(costs.map(({ amount }) => Number(amount ?? 0))));
      account.cents = needed - 1;
      if (isNeeded && needed && !isShort()) findings.push(`${title}: less than ${needed} cents is enough on ${account.title}`);
      account.cents = Math.round(needed * 1.1) + mostFee;
      if (isNeeded && isShort()) findings.push(`${title}: ${needed} cents and the fee aren't enough on ${account.title}`);
      account.cents = former;
    }
  }
  return findings;
}

async function findMissedClaims(bank: Bank): Promise<string[]> {
  const findings: string[] = [];
  for (const [title, stored] of Object.entries(storedDocuments)) {
    bank.reset();
    openNextWeek(bank);
    documentsOf(bank).signaturesNeeded.set(stored.type, 2);
    const waiting = read(bank, put(bank, stored));
    const fresh = read(bank, put(bank, stored, []));
    const history = { getDocumentListForIdenties: () => of([{ Documents: [waiting, fresh] }]) } as unknown as HistoryService;
    const found = await firstValueFrom(new AwaitedClaimsService(history).findSame(fresh));
    const isRefused = found?.document === waiting;
    if (isRefused !== !!stored.isOnlyOnce) findings.push(`${title}: a second one is ${isRefused ? 'refused' : 'signed'}`);
  }
  return findings;
}

/** The same document after it has waited for a month. */
function age<T>(value: T): T {
  if (Array.isArray(value)) return value.map(age) as T;
  if (value && typeof value === 'object') return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, age(part)])) as T;
  if (typeof value !== 'string' || !/^\d{4}-\d\d-\d\d/.test(value)) return value;
  const date = dayjs(value).subtract(1, 'month');
  return (value.length > 10 ? date.toISOString() : date.format('YYYY-MM-DD')) as T;
}

/** Documents that have waited for a signature for a month: what the bank refuses by now, the app must refuse, too. */
async function findMissedDates(bank: Bank): Promise<string[]> {
  const findings: string[] = [];
  for (const [title, stored] of Object.entries(storedDocuments)) {
    bank.reset();
    openNextWeek(bank);
    const document = put(bank, { ...stored, body: age({ docDate: new Date().toISOString(), ...stored.body }) });
    for (const account of productBook(bank, bank.company(companyId)!).accounts)
      Object.assign(account, { cents: 1_000_000_000_00, stays: undefined });
    const refusal = getRefusal(bank, document)?.errorText;
    const obstacle = await getObstacle(bank, document);
    if (!refusal !== !obstacle) findings.push(`${title}: the bank says "${refusal}", the app "${obstacle}"`);
  }
  return findings;
}

async function getObstacle(bank: Bank, document: BankDocument): Promise<string | undefined> {
  const terms = requireDocumentKind(document.type).signing;
  if (terms === 'never') return undefined;
  const { settings = {} } = documentsOf(bank).kindOf(document.type);
  const values = Object.entries(typeof settings === 'function' ? settings(companyId) : settings);
  const providers = [
    {
      provide: DocumentService,
      useValue: { getSettings: () => of(new DocSettings(values.map(([name, value]) => ({ name, value: String(value) })))) },
    },
    { provide: ProductService, useValue: { readCards: () => of([]), readCreditLines: () => of([]) } },
    { provide: AtmService, useValue: { getBranchByAbsCode: () => of(undefined) } },
  ];
  const obstacle = runInInjectionContext(Injector.create({ providers }), () => terms.obstacle(read(bank, document)));
  return isObservable(obstacle) ? await firstValueFrom(obstacle) : obstacle;
}

const { app, bank } = await createBankServer();
const findings = {
  unforeseenCosts: await findUnforeseenCosts(bank),
  missedClaims: await findMissedClaims(bank),
  missedDates: await findMissedDates(bank),
};
console.log(JSON.stringify(findings));
await app.close();
