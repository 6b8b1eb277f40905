import { Injectable } from '@angular/core';
import { catchError, concatMap, forkJoin, from, map, Observable, of, tap, toArray } from 'rxjs';

import { getErrorText } from 'corvane/core/modals/error-text';
import { guid } from 'corvane/core/utils/guid';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { HistoryService } from 'corvane/history/history.service';
import type { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { AccountService } from 'corvane/products/accounts/account.service';
import type { CompanyWork } from 'corvane/user/company-notices.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { decodeExchangeFile, readExchangeFile } from './exchange-file';

/** A payment that the bank has not taken, and why. */
export interface RefusedPayment {
  number: string;
  reason: string;
}

/** Makes the payments that an accounting program has written into a file. They wait for a signature like any others. */
@Injectable({ providedIn: 'root' })
export class PaymentImportService {
  /** A payment whose answer was lost is made once, also when its file is chosen again. */
  private readonly _names = new Map<string, string>();

  constructor(
    private readonly _accounts: AccountService,
    private readonly _documents: DocumentService,
    private readonly _history: HistoryService,
    private readonly _user: UserCorporateBaseService,
  ) {}

  /** The payments of the company that the file holds; nothing when it is another kind of file. */
  read(file: File): Observable<DocumentPaymentOrderModel[] | undefined> {
    return forkJoin([from(file.arrayBuffer()), this._accounts.getAccounts(), this._user.getOrganization()]).pipe(
      map(([bytes, accounts, organization]) => {
        const orders = readExchangeFile(decodeExchangeFile(new Uint8Array(bytes)), accounts);
        for (const order of orders ?? []) order.fromDtoOrganization(organization);
        return orders;
      }),
    );
  }

  /** One after the other, in their order. Yields those that were refused. */
  save(orders: DocumentPaymentOrderModel[], work: CompanyWork): Observable<RefusedPayment[]> {
    return from(orders).pipe(
      concatMap((order) => this._save(order, work)),
      toArray(),
      map((refused) => refused.filter((payment) => payment !== undefined)),
      tap(() => work.act(() => this._history.updateDocument())),
    );
  }

  private _save(order: DocumentPaymentOrderModel, work: CompanyWork): Observable<RefusedPayment | undefined> {
    const dto = order.toDto();
    const key = JSON.stringify(dto);
    const clientUuid = this._names.get(key) ?? guid();
    this._names.set(key, clientUuid);
    return work
      .act(() => runNow(this._documents.saveDocument(DocumentTypes.doc_platpor, { ...dto, clientUuid })))
      .pipe(
        map(() => void this._names.delete(key)),
        catchError((failure) => of({ number: order.DocNumber ?? '', reason: getErrorText(failure) })),
      );
  }
}
