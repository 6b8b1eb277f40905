/*
 * Compares the bank's rules with the app's rules for the same documents and prints the differences: which accounts need money before a
 * document is signed, and which claims already wait. It is a separate program, as the journeys' compiler can't create Angular services.
 */
import '@angular/compiler';

import { Injector, runInInjectionContext } from '@angular/core';
import { firstValueFrom, isObservable, of } from 'rxjs';

import { AwaitedClaimsService } from 'corvane/document/awaited-claims.service';
import { createDocumentFromDto } from 'corvane/document/create-document';
import { DocumentService } from 'corvane/document/document.service';
import { registerDocumentKinds, requireDocumentKind } from 'corvane/document/kinds/document-kind';
import type { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { allKinds } from 'src/app.mobile/document-kinds';
import { writeNotices } from '../bank/currency-control/notices';
import { BankDocument, documentsOf } from '../bank/documents/engine';
import { productBook } from '../bank/features/products';
import { Bank } from '../bank/frame/bank';
import { Refusal } from '../bank/frame/feature';
import { createBankServer } from '../bank/server';
import { companyId, openNextWeek, Stored, storedDocuments } from './stored-documents';

registerDocumentKinds(allKinds);

const noMoney = 4005;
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

async function getCost(document: DocumentBaseModel): Promise<string[]> {
  const terms = requireDocumentKind(document.DocType!).signing;
  if (terms === 'never') return [];
  const injector = Injector.create({ providers: [{ provide: DocumentService, useValue: { getCommission: () => of({ Amount: 0 }) } }] });
  const cost = runInInjectionContext(injector, () => terms.cost(document));
  return (isObservable(cost) ? await firstValueFrom(cost) : cost).map(({ account }) => String(account));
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

/** Empties one account after the other and checks whether the app knows that the document needs its money. */
async function findUnforeseenCosts(bank: Bank): Promise<string[]> {
  const findings: string[] = [];
  for (const [title, stored] of Object.entries(storedDocuments)) {
    bank.reset();
    openNextWeek(bank);
    const document = put(bank, stored);
    const { accounts } = productBook(bank, bank.company(companyId)!);
    for (const account of accounts) Object.assign(account, { cents: 1_000_000_000_00, stays: undefined });
    const other = getRefusal(bank, document);
    if (other) findings.push(`${title}: ${other.errorText}`);
    const named = await getCost(read(bank, document)).catch((failure: unknown): string[] => {
      findings.push(`${title}: ${failure}`);
      return [];
    });
    for (const account of accounts) {
      const former = account.cents;
      account.cents = 0;
      const isNeeded = getRefusal(bank, document)?.errorCode === noMoney;
      if (isNeeded && !named.includes(account.id) && !named.includes(account.number)) findings.push(`${title}: ${account.title}`);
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

const { app, bank } = await createBankServer();
console.log(JSON.stringify({ unforeseenCosts: await findUnforeseenCosts(bank), missedClaims: await findMissedClaims(bank) }));
await app.close();
