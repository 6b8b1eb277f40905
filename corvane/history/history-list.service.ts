import { Injectable } from '@angular/core';
import { BehaviorSubject, debounceTime, defer, forkJoin, map, merge, Observable, switchMap, tap } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { mapInSlices } from 'corvane/core/utils/map-in-slices';
import { DocumentId } from 'corvane/document/core/document-identity';
import { identifyTypes } from 'corvane/document/kinds/identify-types';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { HistoryListModel } from './data/history-list.model';
import { OperationListModel } from './data/operation-list.model';
import { HistoryService } from './history.service';
import { HistoryModuleOptions } from './options/history-module.options';
import { TransactionListItemViewModel } from './view-models/transaction-list-item.view-model';

type Payer = DocumentBaseModel & { AccId?: DocumentId; AccNumber?: string };

/** Several changes at once are one reason to read again. */
const changePause = 100;
/** The server sends only the last documents, unless it is asked for more. */
const mostDocuments = 20_000;

/** The operations of the history tab, and what other screens want of it. */
@Injectable()
export class HistoryListService {
  /** Those of the last list. */
  accounts: AccountModel[] = [];
  /** The tab that another screen wants to be open. The list empties it once it has heard. */
  readonly selectedTab$ = new BehaviorSubject('');
  /** Whose operations that screen wants to see there; those of all accounts without one. */
  wantedAccount?: AccountModel;
  /** Documents or balances have changed: the list is out of date. Listen anew after each log-in. */
  readonly refresh$: Observable<unknown> = defer(() =>
    merge(this._history.onDocumentListChange(), this._products.onProductChange()).pipe(debounceTime(changePause)),
  );

  constructor(
    private readonly _history: HistoryService,
    private readonly _products: ProductService,
  ) {}

  /** Money moves without a word: everybody who shows it asks the bank anew, this list among them. */
  renew(): void {
    this._history.toDocumentListChange();
    this._products.updateAllKinds();
  }

  /** Fails as a whole: half a history would hide money that came or went. */
  getHistoryList(dateRange: DateRangeModel, refresh = false): Observable<TransactionListItemViewModel[]> {
    const accounts = this._products.getAccounts({ catchErrors: false, withBlocked: true });
    return forkJoin({
      lists: this._getDocuments(dateRange, refresh),
      money: accounts.pipe(
        switchMap((products) =>
          this._history.getStatementsForProducts(products, dateRange, false, refresh).pipe(map((statements) => ({ products, statements }))),
        ),
      ),
    }).pipe(
      switchMap(({ lists, money: { products, statements } }) => {
        const operations = new OperationListModel(dateRange);
        operations.setItems(lists, statements, [], products);
        return mapInSlices(operations.Items, toListItem).pipe(tap(() => (this.accounts = products)));
      }),
    );
  }

  /** Those of the last month that wait for a signature, as the history shows them when it opens: of one account, or all. */
  getDocumentsForSign(account?: AccountModel): Observable<DocumentBaseModel[]> {
    const isOfAccount = ({ AccId, AccNumber }: Payer) => !account || AccNumber === account.Number || String(AccId) === account.Id;
    return this._getDocuments(DateRangeModel.getLastMonth()).pipe(
      map((lists) => lists.flatMap(({ Documents }) => Documents).filter((document) => document.Status.ForSign && isOfAccount(document))),
    );
  }

  private _getDocuments(dateRange: DateRangeModel, refresh = false): Observable<HistoryListModel[]> {
    const types = HistoryModuleOptions.Instance.Basic.DocumentTypes;
    const identities = identifyTypes(types);
    return this._history.getDocumentListForIdenties(identities, dateRange, true, refresh, mostDocuments);
  }
}

/** The list has one heading for each day. */
function toListItem(operation: OperationListModel['Items'][number]): TransactionListItemViewModel {
  const item = new TransactionListItemViewModel(operation);
  item.DocDate &&= new Date(item.DocDate.getFullYear(), item.DocDate.getMonth(), item.DocDate.getDate());
  return item;
}
