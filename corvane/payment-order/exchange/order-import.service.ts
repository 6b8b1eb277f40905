import { Injectable } from '@angular/core';
import { catchError, finalize, forkJoin, from, map, mergeMap, Observable, of, switchMap, tap, throwError, toArray } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { lostAnswer } from 'corvane/core/http-requests/name-failure';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { getErrorText } from 'corvane/core/modals/error-text';
import { createIndex } from 'corvane/core/utils/array.utils';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { guid } from 'corvane/core/utils/guid';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses, hasFailed } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { AccountService } from 'corvane/products/accounts/account.service';
import type { CompanyWork } from 'corvane/user/company-notices.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { decodeExchangeFile, ExchangeFormat, hasSections, readExchangeFile } from './exchange-file';

/** A payment that can't be signed yet, with the reason. */
export interface RefusedPayment<T = DocumentTransferBaseModel> {
  order: T;
  reason: string;
  /** The bank hasn't answered, or has failed at its work, so it may have the payment. */
  isInDoubt?: boolean;
  /** The bank keeps the payment as a draft, which the user has to complete. */
  isDraft?: boolean;
}

/** The payments in a file. */
export interface ExchangedPayments<T = DocumentTransferBaseModel> {
  orders: T[];
  /** The number of payments that the company has created before. */
  known: number;
  /** The file contains payments for the other import. */
  hasOthers?: boolean;
}

/** Hears after each payment how many of them the bank has answered. */
export type ImportProgress = (done: number, all: number) => void;

type Refusal = Omit<RefusedPayment, 'order'>;
type Order = DocumentTransferBaseModel & { Description?: string };

const savesAtOnce = 4;

/** Creates payments of one kind from a file of an accounting program. They then have to be signed like any others. */
@Injectable()
export abstract class OrderImportService<T extends Order = Order> {
  protected abstract readonly _type: DocumentTypes;
  protected abstract readonly _module: DocumentModules;

  /** The ids of payments that were sent without an answer, so that a second try doesn't create them twice. */
  private readonly _names = new Map<string, string>();
  /** The payments that are being sent. */
  private readonly _sent = new Set<string>();
  /** The payments of a file are being saved, perhaps after the user has left the page. */
  private _isSaving = false;

  constructor(
    private readonly _accounts: AccountService,
    protected readonly _documents: DocumentService,
    private readonly _history: HistoryService,
    private readonly _user: UserCorporateBaseService,
  ) {}

  protected abstract get _format(): ExchangeFormat<T>;
  /** The sections of the file that belong to the other import. */
  protected abstract get _otherSections(): string[];
  protected abstract _getPayeeAccount(order: T): string | undefined;

  /** The company's payments in the file; undefined for any other kind of file. */
  read(file: File): Observable<ExchangedPayments<T> | undefined> {
    // The bank doesn't have all payments of the former file yet: those that come later would be made twice.
    if (this._isSaving) return throwError(() => ErrorModel.create('Платежи из прошлого файла ещё загружаются. Подождите немного'));
    return forkJoin([from(file.arrayBuffer()), this._accounts.getAccounts(), this._user.getOrganization()]).pipe(
      switchMap(([bytes, accounts, organization]) => {
        const text = decodeExchangeFile(new Uint8Array(bytes));
        const orders = readExchangeFile(text, accounts, this._format);
        for (const order of orders ?? []) {
          order.fromDtoOrganization(organization);
          // Without a date the payment couldn't be found again at the bank.
          order.DocDate ??= getBankToday();
        }
        if (!orders) return of(undefined);
        if (!orders.length) return of({ orders, known: 0, hasOthers: hasSections(text, this._otherSections) });
        return this._complete(orders).pipe(switchMap((completed) => this._leaveOutKnown(completed)));
      }),
    );
  }

  /** Saves the payments, a few at a time, and emits those that the bank has refused, or may not have because of a lost answer. */
  save(orders: T[], work: CompanyWork, tell: ImportProgress = () => {}): Observable<RefusedPayment<T>[]> {
    const refusals = new Map<T, Refusal>();
    let isSilent = false;
    let done = 0;
    const save = (order: T): Observable<unknown> =>
      // After one request without an answer no others are sent, as each would wait again. No request is repeated by itself: the bank may
      // have made the payment.
      (isSilent ? of<Refusal | undefined>({ reason: lostAnswer, isInDoubt: true }) : this._save(order, work)).pipe(
        tap((refused) => {
          isSilent ||= refused?.reason === lostAnswer;
          if (refused) refusals.set(order, refused);
          tell(++done, orders.length);
        }),
      );
    return from(orders).pipe(
      mergeMap(save, savesAtOnce),
      toArray(),
      map(() =>
        orders.flatMap((order) => {
          const refused = refusals.get(order);
          return refused ? { order, ...refused } : [];
        }),
      ),
      tap({
        subscribe: () => (this._isSaving = true),
        next: () => work.act(() => this._history.updateDocument()),
        finalize: () => (this._isSaving = false),
      }),
    );
  }

  /** Saves only those payments that the bank doesn't have by now. */
  saveMissing(orders: T[], work: CompanyWork, tell?: ImportProgress): Observable<RefusedPayment<T>[]> {
    return work
      .act(() => runNow(this._leaveOutKnown(orders)))
      .pipe(
        switchMap(({ drafts, orders: missing }) => this.save(missing, work, tell).pipe(map((refused) => [...drafts, ...refused]))),
        catchError((failure: ErrorModel) => of(orders.map((order) => ({ order, ...toRefusal(failure) })))),
      );
  }

  /** Adds what the file doesn't contain, but the bank knows. */
  protected _complete(orders: T[]): Observable<T[]> {
    return of(orders);
  }

  /** Emits why the payment can't be signed, or undefined. */
  protected _save(order: T, work: CompanyWork): Observable<Refusal | undefined> {
    return this._send(order.toDto(), work);
  }

  protected _send(dto: object, work: CompanyWork): Observable<Refusal | undefined> {
    let key = JSON.stringify(dto);
    // Two payments may be equal in everything.
    while (this._sent.has(key)) key += '+';
    this._sent.add(key);
    const clientUuid = this._names.get(key) ?? guid();
    this._names.set(key, clientUuid);
    const saving = work.act(() => runNow(this._documents.saveDocument(this._type, { ...dto, clientUuid })));
    return saving.pipe(
      map(() => void this._names.delete(key)),
      catchError((failure: ErrorModel) => of(toRefusal(failure))),
      finalize(() => this._sent.delete(key)),
    );
  }

  /** Removes payments that exist already, as the user may have loaded the same file before. */
  private _leaveOutKnown(orders: T[]): Observable<ExchangedPayments<T> & { drafts: RefusedPayment<T>[] }> {
    const days = orders.map(({ DocDate }) => formatDateWithoutSpaces(DocDate)).sort();
    const [first, last] = [days[0], days.at(-1)];
    return this._history
      .getDocumentListWithAction({ doc_module: this._module, doc_type: this._type, date_from: first, date_to: last })
      .pipe(
        map((documents) => {
          // Payments that have failed weren't made, so the file may contain them again.
          const made = documents.filter(({ DocType, Status }) => DocType === this._type && !hasFailed(Status.Status)) as T[];
          const findMade = createIndex(made, (one) => [nameByNumber(one), nameByPurpose(one)]);
          // Payments without a number differ at least in their purpose.
          const nameOf = (order: T) => (order.DocNumber ? nameByNumber(order) : nameByPurpose(order));
          const pairs = orders.map((order) => ({ order, known: findMade(nameOf(order)).find((one) => this._isSame(order, one)) }));
          const others = pairs.filter(({ known }) => !known).map(({ order }) => order);
          const drafts = pairs.flatMap(({ order, known }) =>
            known?.Status.Status === DocumentStatuses.draft ? { order, reason: known.Status.StatusCaption, isDraft: true } : [],
          );
          return { orders: others, known: orders.length - others.length, drafts };
        }),
      );
  }

  /** What the file leaves open may have been added since. */
  private _isSame(order: T, made: T): boolean {
    const account = this._getPayeeAccount(order);
    return (!order.Amount || order.Amount === made.Amount) && (!account || account === this._getPayeeAccount(made));
  }
}

const nameByNumber = ({ DocDate, DocNumber }: Order): string => `№ ${DocNumber} ${formatDateWithoutSpaces(DocDate)}`;
const nameByPurpose = ({ Description, DocDate }: Order): string => `${Description} ${formatDateWithoutSpaces(DocDate)}`;

function toRefusal(failure: ErrorModel): Refusal {
  const reason = isLostAnswer(failure) ? lostAnswer : getErrorText(failure);
  return { reason, isInDoubt: reason === lostAnswer || (failure.StatusCode ?? 0) >= 500 };
}
