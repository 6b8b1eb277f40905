import { Injectable } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { keepForCompany } from 'corvane/core/storage/company-holder';
import { groupBy } from 'corvane/core/utils/array.utils';
import { round } from 'corvane/core/utils/number.utils';
import { CharTypes } from 'corvane/history/data/char-types.enum';
import type { TransactionModel } from 'corvane/history/data/transaction.model';
import { HistoryService } from 'corvane/history/history.service';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { getOperationKindName } from './operation-kinds';

export interface CurrencyTotal {
  currency: string;
  /** What came in. */
  credit: number;
  /** What went out. */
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
  /** The numbers of the chosen accounts; all without any. */
  accounts?: string[];
  operationsType?: string;
}

/** Whose operations are looked at, and when. */
interface Source {
  accounts: ProductBaseModel[];
  period?: DateRangeModel;
  transactions?: TransactionModel[];
}

/** What came and what went, by currencies and kinds of operations. */
@Injectable({ providedIn: 'root' })
export class FinanceAnalyticsService {
  private readonly _source = keepForCompany<Source>(() => ({ accounts: [] }));
  private readonly _kinds = keepForCompany<OperationKindTotal[]>(() => []);

  constructor(
    private readonly _history: HistoryService,
    private readonly _products: ProductService,
  ) {}

  /** Of the operations that were filtered last. */
  get transactionsTypesWithAmount(): OperationKindTotal[] {
    return this._kinds.value;
  }

  get period(): DateRangeModel | undefined {
    return this._source.value.period;
  }

  /** Whether there is anything to tell from; "nothing moved" can be said only then. */
  get isLoaded(): boolean {
    return this._source.value.transactions !== undefined;
  }

  get transactionsTotal(): CurrencyTotal[] {
    return groupBy(this._source.value.transactions ?? [], ({ Currency }) => Currency).map(({ Key, Values }) => ({
      currency: Key,
      credit: sum(Values.filter(({ CharType }) => CharType === CharTypes.Credit)),
      debit: sum(Values.filter(({ CharType }) => CharType === CharTypes.Debet)),
    }));
  }

  getAccounts(currency: string): ProductBaseModel[] {
    return this._source.value.accounts.filter(({ Currency }) => Currency === currency);
  }

  /** The accounts and the period of the summary. */
  load(accounts: ProductBaseModel[], period: DateRangeModel): Observable<void> {
    // A late answer belongs to the company, and to the question, that it was asked for.
    const source: Source = { accounts, period };
    this._source.value = source;
    return this._history.getStatementsForProducts(accounts, period).pipe(
      map((statements) => {
        source.transactions = statements.flatMap(({ Transactions }) => Transactions);
      }),
    );
  }

  /** For who comes without a summary, after a reload: all accounts, and a month unless said. */
  loadPeriod(period = DateRangeModel.getLastMonth()): Observable<void> {
    const { accounts } = this._source.value;
    const known = accounts.length ? of(accounts) : this._products.getAccounts({ catchErrors: false });
    return known.pipe(switchMap((products) => this.load(products, period)));
  }

  getFilteredTransactions({ accounts, currency, operationsType, period, type }: AnalyticsFilter): TransactionModel[] {
    const { period: loaded, transactions = [] } = this._source.value;
    // A document may be older than the period in which the money moved.
    const isInPeriod = ({ DocDate }: TransactionModel) => !period || period === loaded || !DocDate || period.isInRange(DocDate);
    const filtered = transactions.filter(
      (line) =>
        line.Currency === currency &&
        line.CharType === type &&
        (!accounts?.length || accounts.includes(line.Product?.Number ?? '')) &&
        isInPeriod(line),
    );
    this._kinds.value = groupBy(filtered, ({ LineOperationKind }) => LineOperationKind ?? '')
      .map(({ Key, Values }) => ({ type: Key, title: getOperationKindName(Key), amount: sum(Values) }))
      .sort((one, other) => other.amount - one.amount);
    return operationsType === undefined
      ? filtered
      : filtered.filter(({ LineOperationKind }) => (LineOperationKind ?? '') === operationsType);
  }
}

/** The signs of amounts differ by where the line was read. */
export function sum(lines: TransactionModel[]): number {
  return round(
    lines.reduce((total, { Amount }) => total + Math.abs(Amount), 0),
    2,
  );
}
