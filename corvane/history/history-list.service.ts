import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import {
  BehaviorSubject,
  debounceTime,
  defer,
  EMPTY,
  forkJoin,
  from,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  switchMap,
  tap,
  toArray,
} from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { filterCondition, filterIds, joinConditions } from 'corvane/core/utils/filter-expression';
import { mapInSlices } from 'corvane/core/utils/map-in-slices';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { identifyTypes } from 'corvane/document/kinds/identify-types';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { HistoryListModel } from './data/history-list.model';
import { getLastDay } from './data/history-list-request.model';
import { concatHistory } from './data/merge-pieces';
import { OperationListModel } from './data/operation-list.model';
import { StatementModel } from './data/statement.model';
import { HistoryService } from './history.service';
import { HistoryModuleOptions } from './options/history-module.options';
import { TransactionListItemViewModel } from './view-models/transaction-list-item.view-model';

interface ShareForSign {
  accounts: AccountModel[];
  count: number;
}

/** Changes within this time lead to only one reading. */
const changePause = 100;
/** Without a limit of its own the server would send only the latest documents. */
const mostDocuments = 20_000;
/** The latest days are read first, so that the screen has content while the rest is loading. */
const latestDays = 2;
/** If the last month has this many operations, earlier ones aren't read. */
const manyOperations = 100;
/**
 * Each share is split into four parts, which takes three requests, as the last part is calculated. Two shares at once make six requests,
 * as many as a browser sends at the same time.
 */
const partsOfShare = 4;
const sharesAtOnce = 2;

/** The operations for the history tab and for other screens. */
@Injectable()
export class HistoryListService {
  /** The accounts of the last list. */
  accounts: AccountModel[] = [];
  /** The tab that another screen wants to open. The list resets it when it has opened the tab. */
  readonly selectedTab$ = new BehaviorSubject('');
  /** The account whose operations that screen wants to show; if missing, all accounts. */
  wantedAccount?: AccountModel;
  /** Emits when documents or balances have changed and the list must be read again. Subscribe again after each log-in. */
  readonly refresh$: Observable<unknown> = defer(() =>
    merge(this._history.onDocumentListChange(), this._products.onProductChange()).pipe(debounceTime(changePause)),
  );

  constructor(
    private readonly _history: HistoryService,
    private readonly _products: ProductService,
  ) {}

  /** Makes everything that shows documents or products read them again, as the bank doesn't report when money moves. */
  renew(): void {
    this._history.toDocumentListChange();
    this._products.updateAllKinds();
  }

  /**
   * Fails if any part fails, as an incomplete history would hide operations. The documents of the latest days are requested first, before
   * the other documents; `getLatest` uses the same requests. Use this method for totals, too, so that they share its statements.
   */
  getHistoryList(dateRange: DateRangeModel): Observable<TransactionListItemViewModel[]> {
    const [latest, earlier] = cutOffLatest(dateRange);
    const documents = this._getDocuments(latest);
    const money = this._getStatements(dateRange);
    const all = earlier
      ? documents.pipe(
          switchMap((newest) =>
            forkJoin({ lists: this._getDocuments(earlier).pipe(map((lists) => concatHistory([...lists], newest))), money }),
          ),
        )
      : forkJoin({ lists: documents, money });
    return all.pipe(
      switchMap(({ lists, money: { products, statements } }) => {
        const operations = new OperationListModel(dateRange);
        operations.setItems(lists, statements, [], products);
        return mapInSlices(operations.Items, toListItem).pipe(tap(() => (this.accounts = products)));
      }),
    );
  }

  /** The latest days of the period, which are available long before the rest. Empty if the whole period is that short. */
  getLatest(dateRange: DateRangeModel): Observable<TransactionListItemViewModel[]> {
    const [latest, earlier] = cutOffLatest(dateRange);
    return earlier ? this.getHistoryList(latest) : EMPTY;
  }

  /** The operations of the last days or, if these aren't enough, of the last month or quarter. Uses the same requests as the history. */
  getRecent(areEnough: (items: TransactionListItemViewModel[]) => boolean): Observable<TransactionListItemViewModel[]> {
    const month = DateRangeModel.getLastMonth();
    const read = ([period, ...longer]: DateRangeModel[]): Observable<TransactionListItemViewModel[]> =>
      this.getHistoryList(period).pipe(
        switchMap((items) => {
          const isEnd = !longer.length || (period === month && items.length >= manyOperations);
          return isEnd || areEnough(items) ? of(items) : read(longer);
        }),
      );
    return read([cutLatest(month), month, DateRangeModel.getLastCountMonths(3)]);
  }

  /** The number of operations of the last month that wait for a signature, as the history's tab shows it: for some accounts, or for all. */
  countDocumentsForSign(...accounts: Pick<AccountModel, 'Id' | 'Number'>[]): Observable<number> {
    const month = DateRangeModel.getLastMonth();
    const [dateFrom, dateTo] = [formatDateWithoutSpaces(month.From), getLastDay(month)];
    const [ids, numbers] = [accounts.map(({ Id }) => Id), accounts.map(({ Number: accountNumber }) => accountNumber)];
    // The accounts must be part of this text, as answers are cached by it.
    const filter = joinConditions([
      filterCondition`signStatus<>${DocumentSignStatuses.signed} and status in (${[DocumentStatuses.new, DocumentStatuses.imported]})`,
      accounts.length > 0 && filterCondition`(accId in (${filterIds(ids)}) or acc in (${numbers}))`,
    ]);
    const documentsCountList = identifyTypes(HistoryModuleOptions.Instance.Basic.DocumentTypes).map(
      ({ DocModule: docModule, DocType: docType }) => ({ docModule, docType, dateFrom, dateTo, filter }),
    );
    return this._history.getGetDocumentCountMultiple({ dateFrom, dateTo, filter, documentsCountList }).pipe(map(({ count }) => count));
  }

  /** The same number for each of the accounts, by its id. Those without such documents are left out. */
  countForSignByAccount(accounts: AccountModel[]): Observable<ReadonlyMap<string, number>> {
    if (!accounts.length) return of(new Map());
    return this.countDocumentsForSign(...accounts).pipe(
      switchMap((count) => this._spread([{ accounts, count }])),
      map((shares) => new Map(shares.map(({ accounts: [account], count }) => [account.Id, count]))),
    );
  }

  /**
   * The bank returns only one number for all accounts of a request, so the accounts are divided until each account with documents is
   * alone. This must take few steps, as the accounts are shown with these numbers also on a slow connection.
   */
  private _spread(shares: ShareForSign[]): Observable<ShareForSign[]> {
    const found = shares.filter(({ count }) => count > 0);
    if (found.every(({ accounts }) => accounts.length === 1)) return of(found);
    return from(found).pipe(
      mergeMap((share) => this._part(share), sharesAtOnce),
      toArray(),
      switchMap((parts) => this._spread(parts.flat())),
    );
  }

  private _part({ accounts, count }: ShareForSign): Observable<ShareForSign[]> {
    if (accounts.length === 1) return of([{ accounts, count }]);
    const size = Math.ceil(accounts.length / partsOfShare);
    const parts = Array.from({ length: Math.ceil(accounts.length / size) }, (_, index) => accounts.slice(index * size, (index + 1) * size));
    // The last part gets what remains of the total.
    const last = parts.pop() ?? [];
    return forkJoin(parts.map((part) => this.countDocumentsForSign(...part))).pipe(
      map((counts) => [
        ...counts.map((ofPart, index) => ({ accounts: parts[index], count: ofPart })),
        { accounts: last, count: counts.reduce((left, ofPart) => left - ofPart, count) },
      ]),
    );
  }

  private _getStatements(dateRange: DateRangeModel): Observable<{ products: AccountModel[]; statements: StatementModel[] }> {
    return this._products
      .getAccounts({ catchErrors: false, withBlocked: true })
      .pipe(
        switchMap((products) =>
          this._history.getStatementsForProducts(products, dateRange).pipe(map((statements) => ({ products, statements }))),
        ),
      );
  }

  private _getDocuments(dateRange: DateRangeModel): Observable<HistoryListModel[]> {
    const types = HistoryModuleOptions.Instance.Basic.DocumentTypes;
    const identities = identifyTypes(types);
    return this._history.getDocumentListForIdenties(identities, dateRange, true, false, mostDocuments);
  }
}

function cutLatest({ To }: DateRangeModel): DateRangeModel {
  return new DateRangeModel({ from: dayjs(To).subtract(latestDays, 'day').startOf('day'), to: To });
}

/** Splits off the latest days, which come first. A period that isn't longer than that stays whole. */
function cutOffLatest(period: DateRangeModel): DateRangeModel[] {
  const latest = cutLatest(period);
  const first = dayjs(latest.From);
  if (!first.isAfter(period.From)) return [period];
  return [latest, new DateRangeModel({ from: period.From, to: first.subtract(1, 'day').endOf('day') })];
}

/** Without the time of day, as the list has one heading for each day. */
function toListItem(operation: OperationListModel['Items'][number]): TransactionListItemViewModel {
  const item = new TransactionListItemViewModel(operation);
  item.DocDate &&= new Date(item.DocDate.getFullYear(), item.DocDate.getMonth(), item.DocDate.getDate());
  return item;
}
