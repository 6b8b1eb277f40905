import { inject, Injector, runInInjectionContext } from '@angular/core';
import { from, Observable, switchMap } from 'rxjs';

import { loadPart } from 'corvane/core/application/load-part';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import type { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** Money that leaves one of the company's accounts after the document was sent. */
export interface Cost {
  /** The id or the number of the account. */
  account?: DocumentId;
  /** In the account's own currency; missing if only the bank knows it. */
  amount?: number;
  /** The day on which the money leaves, if it isn't today: the account may be topped up until then. */
  day?: Date | string | null;
  /** The money leaves after an event, such as an exchange rate being reached, by `day` at the latest. */
  isAwaited?: boolean;
  /** What the same document brings to this account before the cost is taken from it. */
  income?: number;
  /** The bank's fee. It is only asked for when the account may not have enough money for it. */
  fee?: Observable<number>;
  /** The account's overdraft covers what is missing. */
  hasOverdraft?: boolean;
  /** The number of the credit contract that pays instead of the account. The fee is still taken from the account. */
  credit?: string;
}

/** What a document is about. While one such document waits, a second one about the same isn't signed. */
export interface Subject {
  /** One common id is enough for two documents to be about the same. */
  of: DocumentId | DocumentId[];
  /** What the document asks for, if there are several possibilities. */
  act?: string;
  /**
   * Until when the document stands in the way of another one: "signed" only if both are signed together, "sent" until the bank has it (so if
   * nothing is said), "done" as long as the bank works on it, "forever" if it is needed only once. About one that the bank has carried out the
   * user is only warned, as the money may have come back.
   */
  until?: 'signed' | 'sent' | 'done' | 'forever';
  /** It is made by a tap, without a form. If the user can't sign, it is saved for somebody who can, and pages show it as waiting, too. */
  isPrepared?: boolean;
  /** If two documents about the same differ in this, both may be right: the user is only told about the other one. */
  details?: string;
  /** Each user has their own. The document only shows whose it is by its signature. */
  isPersonal?: boolean;
  /** Pages mention a waiting one, but the company may still make another. */
  allowsMore?: boolean;
}

/** The reason, as a text for the user; `undefined` if the bank takes the document. */
export type Obstacle = string | undefined;

/** "page" stands for the component that the claim's page shows (`details.view`). */
export type SigningRow = DetailRow | HistoryItemDetailRowViewModel | 'page';

/**
 * What the user must see before they sign a document of a type, and what the bank would refuse afterwards. The methods may `inject`
 * services, but must load heavier code with lazy imports, as the kinds are loaded together with the cabinet.
 */
export interface SigningTerms {
  cost(document: DocumentBaseModel): Cost[] | Observable<Cost[]>;
  /**
   * Why the bank would refuse the document as it stands now, though it was right when it was saved: its day has passed, its card was
   * blocked. Documents often wait for their signatures. `lasting` where nothing can run out.
   */
  obstacle(document: DocumentBaseModel): Obstacle | Observable<Obstacle>;
  subject(document: DocumentBaseModel): Subject | undefined;
  rows(document: DocumentBaseModel): SigningRow[] | Observable<SigningRow[]>;
  /**
   * Money goes to others by it: whoever may not sign payments alone signs it together with another. All else the bank takes with one
   * signature, whoever gives it.
   */
  isJoint?: boolean;
  /** The sum that the company may still spend today with documents of this type. Without `clientId` it is the active company's. */
  limit?(clientId?: string): Observable<number | undefined>;
}

/** The document costs nothing. */
export const free = (): Cost[] => [];

/** For a service that may cost something later: only checks that the account is open. */
export const chargesService = ({ AccId, AccNumber }: DocumentBaseModel & { AccId?: DocumentId; AccNumber?: string }): Cost[] => [
  { account: AccId ?? AccNumber, amount: 0 },
];

/** The bank takes the document whenever it is signed. */
export const lasting = (): undefined => undefined;

/** The company may sign any number of such documents. */
export const repeatable = (): undefined => undefined;

/** Shows the model's own details before the signature. */
export const ownRows = (document: DocumentBaseModel): SigningRow[] => document.getOwnDetails();

/** Shows the content of the claim's page before the signature. */
export const pageRows = (): SigningRow[] => ['page'];

/** Only one such document at a time for the whole company. */
export const ofCompany = (): Subject => ({ of: 'company' });

/** Only one such document at a time for each user. */
export const ofUser = (): Subject => ({ of: 'user', isPersonal: true });

/** The document is about the thing that this field names, or about nothing in particular while the field is empty. */
export function about<T extends DocumentBaseModel>(
  of: (document: T) => DocumentId | DocumentId[] | undefined,
  act?: (document: T) => unknown,
) {
  return (document: T): Subject | undefined => {
    const things = [of(document) ?? []].flat().filter((thing) => thing !== '');
    return things.length ? { of: things, ...(act && { act: String(act(document) ?? '') }) } : undefined;
  };
}

/** Like `about`, but the document counts as waiting until the bank has carried it out. */
export function aboutUntilDone<T extends DocumentBaseModel>(...terms: Parameters<typeof about<T>>) {
  const describe = about<T>(...terms);
  return (document: T): Subject | undefined => {
    const subject = describe(document);
    return subject && { ...subject, until: 'done' };
  };
}

/** Loads a module and asks it something; `ask` may `inject` services. */
export function lookUp<TModule, T>(load: () => Promise<TModule>, ask: (module: TModule) => Observable<T>): Observable<T> {
  const injector = inject(Injector);
  return from(loadPart(load)).pipe(switchMap((module) => runInInjectionContext(injector, () => ask(module))));
}
