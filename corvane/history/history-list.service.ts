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

export interface DocumentsForSign {
  total: number;
  /** By the account's id; none for those that have none. */
  byAccount: ReadonlyMap<string, number>;
}

interface ShareForSign {
  /** In the end `null` stands for the documents without an account. */
  places: (AccountModel | null)[];
  count: number;
}

/** Several changes at once are one reason to read again. */
const changePause = 100;
/** The server sends only the last documents, unless it is asked for more. */
const mostDocuments = 20_000;
/** How many of the last days are read first: with many operations they fill the screen while the rest is still loading. */
const latestDays = 2;
/** With so many operations in the last month the months before aren't read. */
const manyOperations = 100;
/** A browser sends six questions at once: three for each share, as the last part needs none. */
const partsOfShare = 4;
const sharesAtOnce = 2;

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

  /** The bank doesn't tell when money moves, so everything that shows documents or products reads them anew. */
  renew(): void {
    this._history.toDocumentListChange();
    this._products.updateAllKinds();
  }

  /**
   * Fails as a whole: half a history would hide money that came or went. The documents of the latest days come first, the same that
   * `getLatest` shows, and nothing else shares the line with them. Whoever counts the money asks for the same statements.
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

  /** The last days of the period, which are there long before the whole of it. None when the period is that short itself. */
  getLatest(dateRange: DateRangeModel): Observable<TransactionListItemViewModel[]> {
    const [latest, earlier] = cutOffLatest(dateRange);
    return earlier ? this.getHistoryList(latest) : EMPTY;
  }

  /** All operations of the last days or, until there are enough of them, of the last month or quarter: the same pieces that the history reads. */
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

  /** How many operations of the last month wait for a signature, as the history's tab counts them when it opens: of some accounts, or all. */
  countDocumentsForSign(...accounts: Pick<AccountModel, 'Id' | 'Number'>[]): Observable<number> {
    const month = DateRangeModel.getLastMonth();
    const [dateFrom, dateTo] = [formatDateWithoutSpaces(month.From), getLastDay(month)];
    const [ids, numbers] = [accounts.map(({ Id }) => Id), accounts.map(({ Number: accountNumber }) => accountNumber)];
    // The accounts belong here: answers are kept by this text.
    const filter = joinConditions([
      filterCondition`signStatus in (${filterIds([DocumentSignStatuses.not_signed, DocumentSignStatuses.partial_signed])})`,
      accounts.length > 0 && filterCondition`(accId in (${filterIds(ids)}) or acc in (${numbers}))`,
    ]);
    const documentsCountList = identifyTypes(HistoryModuleOptions.Instance.Basic.DocumentTypes).map(
      ({ DocModule: docModule, DocType: docType }) => ({ docModule, docType, dateFrom, dateTo, filter }),
    );
    return this._history.getGetDocumentCountMultiple({ dateFrom, dateTo, filter, documentsCountList }).pipe(map(({ count }) => count));
  }

  /** The same for each account. */
  countForSignByAccount(): Observable<DocumentsForSign> {
    return this.countDocumentsForSign().pipe(
      switchMap((total) => {
        if (!total) return of({ total, byAccount: new Map<string, number>() });
        return this._products.getAccounts({ withBlocked: true }).pipe(
          switchMap((accounts) => this._spread([{ places: [...accounts, null], count: total }])),
          map((shares) => ({ total, byAccount: new Map(shares.map(({ places: [account], count }) => [account?.Id ?? '', count])) })),
        );
      }),
    );
  }

  /**
   * The bank names one number for all accounts that it is asked about: they are parted until each that has documents stands alone.
   * In few steps: on a slow line the plates don't wait for many.
   */
  private _spread(shares: ShareForSign[]): Observable<ShareForSign[]> {
    const found = shares.filter(({ count }) => count > 0);
    if (found.every(({ places }) => places.length === 1)) return of(found);
    return from(found).pipe(
      mergeMap((share) => this._part(share), sharesAtOnce),
      toArray(),
      switchMap((parts) => this._spread(parts.flat())),
    );
  }

  private _part({ count, places }: ShareForSign): Observable<ShareForSign[]> {
    if (places.length === 1) return of([{ count, places }]);
    const size = Math.ceil(places.length / partsOfShare);
    const parts = Array.from({ length: Math.ceil(places.length / size) }, (_, index) => places.slice(index * size, (index + 1) * size));
    // The last one, in which stand those without an account, has what is left.
    const last = parts.pop() ?? [];
    return forkJoin(parts.map((part) => this.countDocumentsForSign(...part.filter((account) => account !== null)))).pipe(
      map((counts) => [
        ...counts.map((ofPart, index) => ({ places: parts[index], count: ofPart })),
        { places: last, count: counts.reduce((left, ofPart) => left - ofPart, count) },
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

/** The newest piece first; a period that is as short itself stays whole. */
function cutOffLatest(period: DateRangeModel): DateRangeModel[] {
  const latest = cutLatest(period);
  const first = dayjs(latest.From);
  if (!first.isAfter(period.From)) return [period];
  return [latest, new DateRangeModel({ from: period.From, to: first.subtract(1, 'day').endOf('day') })];
}

/** The list has one heading for each day. */
function toListItem(operation: OperationListModel['Items'][number]): TransactionListItemViewModel {
  const item = new TransactionListItemViewModel(operation);
  item.DocDate &&= new Date(item.DocDate.getFullYear(), item.DocDate.getMonth(), item.DocDate.getDate());
  return item;
}
