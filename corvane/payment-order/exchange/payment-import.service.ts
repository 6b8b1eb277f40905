import { Injectable } from '@angular/core';
import { catchError, concatMap, forkJoin, from, map, Observable, of, switchMap, tap, toArray } from 'rxjs';

import type { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { lostAnswer } from 'corvane/core/http-requests/name-failure';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { getErrorText } from 'corvane/core/modals/error-text';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { guid } from 'corvane/core/utils/guid';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { HistoryService } from 'corvane/history/history.service';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { AccountService } from 'corvane/products/accounts/account.service';
import type { CompanyWork } from 'corvane/user/company-notices.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { decodeExchangeFile, readExchangeFile } from './exchange-file';

/** A payment that the bank has refused, with the reason. */
export interface RefusedPayment {
  order: DocumentPaymentOrderModel;
  reason: string;
  /** The bank hasn't answered, so it may have the payment. */
  isInDoubt?: boolean;
}

/** The payments in a file. */
export interface ExchangedPayments {
  orders: DocumentPaymentOrderModel[];
  /** The number of payments that the company has created before. */
  known: number;
}

/** Payments in these statuses weren't made, so the file may contain them again. */
const notMade: (DocumentStatuses | undefined)[] = [DocumentStatuses.decline, DocumentStatuses.revoked];

/** Creates payments from a file of an accounting program. They then have to be signed like any others. */
@Injectable({ providedIn: 'root' })
export class PaymentImportService {
  /** The ids of payments that were sent without an answer, so that a second try doesn't create them twice. */
  private readonly _names = new Map<string, string>();

  constructor(
    private readonly _accounts: AccountService,
    private readonly _documents: DocumentService,
    private readonly _history: HistoryService,
    private readonly _user: UserCorporateBaseService,
  ) {}

  /** The company's payments in the file; undefined for any other kind of file. */
  read(file: File): Observable<ExchangedPayments | undefined> {
    return forkJoin([from(file.arrayBuffer()), this._accounts.getAccounts(), this._user.getOrganization()]).pipe(
      switchMap(([bytes, accounts, organization]) => {
        const orders = readExchangeFile(decodeExchangeFile(new Uint8Array(bytes)), accounts);
        for (const order of orders ?? []) order.fromDtoOrganization(organization);
        return orders ? this._leaveOutKnown(orders) : of(undefined);
      }),
    );
  }

  /** Saves the payments one after the other, and emits those that the bank has refused, or may not have because of a lost answer. */
  save(orders: DocumentPaymentOrderModel[], work: CompanyWork): Observable<RefusedPayment[]> {
    let isSilent = false;
    const save = (order: DocumentPaymentOrderModel): Observable<RefusedPayment | undefined> =>
      // After one request without an answer the others aren't sent, as each would wait again. No request is repeated by itself: the bank
      // may have made the payment.
      (isSilent ? of(lostAnswer) : this._save(order, work)).pipe(
        tap((reason) => (isSilent ||= reason === lostAnswer)),
        map((reason) => (reason === undefined ? undefined : refusal(order, reason))),
      );
    return from(orders).pipe(
      concatMap(save),
      toArray(),
      map((refused) => refused.filter((payment) => payment !== undefined)),
      tap(() => work.act(() => this._history.updateDocument())),
    );
  }

  /** Saves only those payments that the bank doesn't have by now. */
  saveMissing(orders: DocumentPaymentOrderModel[], work: CompanyWork): Observable<RefusedPayment[]> {
    return work
      .act(() => runNow(this._leaveOutKnown(orders)))
      .pipe(
        switchMap((found) => this.save(found.orders, work)),
        catchError((failure: ErrorModel) => of(orders.map((order) => refusal(order, getReason(failure))))),
      );
  }

  /** Removes payments that exist already, as the user may have loaded the same file before. */
  private _leaveOutKnown(orders: DocumentPaymentOrderModel[]): Observable<ExchangedPayments> {
    const days = orders.map(({ DocDate }) => formatDateWithoutSpaces(DocDate)).filter(Boolean);
    if (!days.length) return of({ orders, known: 0 });
    const [first, last] = [days.sort()[0], days.at(-1)];
    return this._history
      .getDocumentListWithAction({
        doc_module: DocumentModules.rozuvoz,
        doc_type: DocumentTypes.doc_platpor,
        date_from: first,
        date_to: last,
      })
      .pipe(
        map((documents) => {
          const made = documents.filter(
            (document) => document instanceof DocumentPaymentOrderModel && !notMade.includes(document.Status.Status),
          );
          const known = new Set(made.map((document) => describePayment(document as DocumentPaymentOrderModel)));
          const others = orders.filter((order) => !known.has(describePayment(order)));
          return { orders: others, known: orders.length - others.length };
        }),
      );
  }

  /** Emits the reason of a refusal, or undefined. */
  private _save(order: DocumentPaymentOrderModel, work: CompanyWork): Observable<string | undefined> {
    const dto = order.toDto();
    const key = JSON.stringify(dto);
    const clientUuid = this._names.get(key) ?? guid();
    this._names.set(key, clientUuid);
    const saving = work.act(() => runNow(this._documents.saveDocument(DocumentTypes.doc_platpor, { ...dto, clientUuid })));
    return saving.pipe(
      map(() => void this._names.delete(key)),
      catchError((failure) => of(getReason(failure))),
    );
  }
}

function refusal(order: DocumentPaymentOrderModel, reason: string): RefusedPayment {
  return { order, reason, isInDoubt: reason === lostAnswer };
}

function getReason(failure: ErrorModel): string {
  return isLostAnswer(failure) ? lostAnswer : getErrorText(failure);
}

function describePayment({ Amount, CorrDirection, DocDate, DocNumber }: DocumentPaymentOrderModel): string {
  return [DocNumber, formatDateWithoutSpaces(DocDate), Amount, CorrDirection.CorrAccNumber].join(' ');
}
