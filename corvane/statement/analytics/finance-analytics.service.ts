import { Injectable } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { unifyRuble } from 'corvane/core/models/money';
import { keepForCompany } from 'corvane/core/storage/company-holder';
import { groupBy } from 'corvane/core/utils/array.utils';
import { round } from 'corvane/core/utils/number.utils';
import { CharTypes } from 'corvane/history/data/char-types.enum';
import type { TransactionModel } from 'corvane/history/data/transaction.model';
import { HistoryService } from 'corvane/history/history.service';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { getOperationKind, getOperationKindName } from './operation-kinds';

export interface CurrencyTotal {
  currency: string;
  /** Incoming money. */
  credit: number;
  /** Outgoing money. */
  debit: number;
}

export interface OperationKindTotal {
  type: string;
  title: string;
  amount: number;
}

export interface AnalyticsFilter {
  currency: string;
  type: CharTypes;
  period?: DateRangeModel;
  /** The numbers of the chosen accounts; if empty, all accounts. */
  accounts?: string[];
  operationsType?: string;
}

/** The operations that are analysed, with their accounts and period. */
interface Source {
  accounts: ProductBaseModel[];
  period?: DateRangeModel;
  transactions?: TransactionModel[];
}

/** Incoming and outgoing money by currency and kind of operation. */
@Injectable({ providedIn: 'root' })
export class FinanceAnalyticsService {
  private readonly _source = keepForCompany<Source>(() => ({ accounts: [] }));
  private readonly _kinds = keepForCompany<OperationKindTotal[]>(() => []);

  constructor(
    private readonly _history: HistoryService,
    private readonly _products: ProductService,
  ) {}

  /** The totals of the operations that were filtered last. */
  get transactionsTypesWithAmount(): OperationKindTotal[] {
    return this._kinds.value;
  }

  get period(): DateRangeModel | undefined {
    return this._source.value.period;
  }

  /** Whether the operations have been read. Only then may a page say that there were none. */
  get isLoaded(): boolean {
    return this._source.value.transactions !== undefined;
  }

  get transactionsTotal(): CurrencyTotal[] {
    return groupBy(this._source.value.transactions ?? [], ({ Currency }) => unifyRuble(Currency)).map(({ Key, Values }) => ({
      currency: Key,
      credit: sum(Values.filter(({ CharType }) => CharType === CharTypes.Credit)),
      debit: sum(Values.filter(({ CharType }) => CharType === CharTypes.Debet)),
    }));
  }

  getAccounts(currency: string): ProductBaseModel[] {
    return this._source.value.accounts.filter(({ Currency }) => unifyRuble(Currency) === unifyRuble(currency));
  }

  /** Reads the operations of these accounts in this period. */
  load(accounts: ProductBaseModel[], period: DateRangeModel): Observable<void> {
    // A late answer goes into the object of its own request, so it can't replace data of another company or period.
    const source: Source = { accounts, period };
    this._source.value = source;
    return this._history.getStatementsForProducts(accounts, period).pipe(
      map((statements) => {
        source.transactions = statements.flatMap(({ Transactions }) => Transactions);
      }),
    );
  }

  /** For a page that was opened without the summary, for example after a reload: reads all accounts. */
  loadPeriod(period = DateRangeModel.getLastMonth()): Observable<void> {
    const { accounts } = this._source.value;
    const known = accounts.length ? of(accounts) : this._products.getAccounts({ catchErrors: false });
    return known.pipe(switchMap((products) => this.load(products, period)));
  }

  getFilteredTransactions({ accounts, currency, operationsType, period, type }: AnalyticsFilter): TransactionModel[] {
    const { period: loaded, transactions = [] } = this._source.value;
    // For the whole loaded period the dates aren't checked, as a document may be older than its payment.
    const isInPeriod = ({ DocDate }: TransactionModel) => !period || period === loaded || !DocDate || period.isInRange(DocDate);
    const filtered = transactions.filter(
      (line) =>
        unifyRuble(line.Currency) === unifyRuble(currency) &&
        line.CharType === type &&
        (!accounts?.length || accounts.includes(line.Product?.Number ?? '')) &&
        isInPeriod(line),
    );
    this._kinds.value = groupBy(filtered, getOperationKind)
      .map(({ Key, Values }) => ({ type: Key, title: getOperationKindName(Key), amount: sum(Values) }))
      .sort((one, other) => other.amount - one.amount);
    return operationsType === undefined ? filtered : filtered.filter((line) => getOperationKind(line) === operationsType);
  }
}

/** Sums absolute amounts, as their signs differ by the source of the lines. */
export function sum(lines: TransactionModel[]): number {
  return round(
    lines.reduce((total, { Amount }) => total + Math.abs(Amount), 0),
    2,
  );
}
