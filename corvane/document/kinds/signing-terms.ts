import { inject, Injector, runInInjectionContext } from '@angular/core';
import { from, Observable, switchMap } from 'rxjs';

import { loadPart } from 'corvane/core/application/load-part';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { HistoryItemDetailRowViewModel, LoadExtraOptions } from 'corvane/history/view-models/history-item-detail-row.view-model';
import type { DetailMoney } from 'corvane/shared/view-models/offer-purchase-detail.view-model';

/** Money that leaves one of the company's accounts once the bank has the document. */
export interface Cost {
  /** By its id or its number. */
  account?: DocumentId;
  /** In the account's own currency; nothing where only the bank knows it. */
  amount?: number;
  /** It leaves on that day: until then the account can be filled. */
  day?: Date | string | null;
  /** It leaves once something has happened, such as a rate being reached, by `day` at the latest. */
  isAwaited?: boolean;
  /** What the bank takes on top: it is asked only where the account may lack it. */
  fee?: Observable<number>;
  /** What the account lacks comes from its overdraft. */
  hasOverdraft?: boolean;
  /** A credit pays in the account's place, by the number of its contract; the fee remains the account's. */
  credit?: string;
}

/** What a document is about. While one waits, nobody needs a second one about the same. */
export interface Subject {
  /** Of several things one is enough to be about the same. */
  of: DocumentId | DocumentId[];
  /** What is to be done with it, where that may be different things. */
  act?: string;
  /** It also waits while the bank works on it; otherwise only for signatures, to be sent, or for its day. */
  isUntilDone?: boolean;
  /** It is needed once: whoever asks for what the bank has carried out is told so. The money may have come back, so no more than that. */
  isOnce?: boolean;
  /** Two about the same that differ in this may both be right: whoever signs is only told of the other. */
  details?: string;
  /** Each user has their own. The document doesn't say whose it is, only who has signed it. */
  isPersonal?: boolean;
  /** Pages tell of it while it waits, but the company may ask for another one all the same. */
  allowsMore?: boolean;
}

/** A caption with what stands there: a text, money, or what that is to be looked up by. What a document doesn't have is left out. */
export type TermRow = [title: string, value?: string | number | DetailMoney | LoadExtraOptions | null | false];

/** "page" stands for what the kind draws on the page of such a claim (`details.view`). */
export type SigningRow = TermRow | HistoryItemDetailRowViewModel | 'page';

/**
 * What the user must know before they sign a document of a type, and what would have the bank refuse it afterwards. The methods
 * may `inject` services; what those load goes through lazy imports, as kinds come with the cabinet.
 */
export interface SigningTerms {
  cost(document: DocumentBaseModel): Cost[] | Observable<Cost[]>;
  subject(document: DocumentBaseModel): Subject | undefined;
  rows(document: DocumentBaseModel): SigningRow[] | Observable<SigningRow[]>;
  /** How much the company may still spend today by documents of this type; the active one, if none is named. */
  limit?(clientId?: string): Observable<number | undefined>;
}

/** Nothing leaves the company's accounts. */
export const free = (): Cost[] => [];

/** A service of the bank's that may cost something from then on: the account that is named for it must at least be open. */
export const chargesService = ({ AccId, AccNumber }: DocumentBaseModel & { AccId?: DocumentId; AccNumber?: string }): Cost[] => [
  { account: AccId ?? AccNumber, amount: 0 },
];

/** The company may sign as many as it likes. */
export const repeatable = (): undefined => undefined;

/** The model's own details say all that matters. */
export const ownRows = (document: DocumentBaseModel): SigningRow[] => document.getOwnDetails();

/** The claim's page says all that matters. */
export const pageRows = (): SigningRow[] => ['page'];

/** One of its kind at a time, for the whole company. */
export const ofCompany = (): Subject => ({ of: 'company' });

/** One of its kind at a time for each user. */
export const ofUser = (): Subject => ({ of: 'user', isPersonal: true });

/** About the thing that a field names; nothing while it is empty. */
export function about<T extends DocumentBaseModel>(
  of: (document: T) => DocumentId | DocumentId[] | undefined,
  act?: (document: T) => unknown,
) {
  return (document: T): Subject | undefined => {
    const things = [of(document) ?? []].flat().filter((thing) => thing !== '');
    return things.length ? { of: things, ...(act && { act: String(act(document) ?? '') }) } : undefined;
  };
}

/** The same until the bank has done it. */
export function aboutUntilDone<T extends DocumentBaseModel>(...terms: Parameters<typeof about<T>>) {
  const describe = about<T>(...terms);
  return (document: T): Subject | undefined => {
    const subject = describe(document);
    return subject && { ...subject, isUntilDone: true };
  };
}

/** Asks code that is loaded when it is wanted; it may `inject` services, too. */
export function lookUp<TModule, T>(load: () => Promise<TModule>, ask: (module: TModule) => Observable<T>): Observable<T> {
  const injector = inject(Injector);
  return from(loadPart(load)).pipe(switchMap((module) => runInInjectionContext(injector, () => ask(module))));
}
