/*
 * Checks how the analytics service totals statement lines and where a late answer ends up. The
 * tests build real statements from lines in the server's shape and pass a stub history with the
 * one method that `load` calls. The totals stay empty until `load` is subscribed to.
 */
import { of, Subject } from 'rxjs';

import { endCompany } from 'corvane/core/storage/company-holder';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { CharTypes } from 'corvane/history/data/char-types.enum';
import { StatementModel } from 'corvane/history/data/statement.model';
import type { StatementLineDto } from 'corvane/history/data/transaction.dto';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { FinanceAnalyticsService } from './finance-analytics.service';

const period = new DateRangeModel({ from: new Date(2025, 0, 1), to: new Date(2025, 0, 31) });
const account = new AccountModel({ id: '1', number: '40702', currency: 'RUB' });

/**
 * Fields of a given line replace the defaults, so an empty object becomes an incoming 0.1 of kind
 * 01.
 */
function createStatement(lines: Partial<StatementLineDto>[]): StatementModel {
  const statement = new StatementModel(period, account);
  const full = lines.map((line, id) => ({
    id,
    amount: '0.1',
    line_is_debet: 0,
    line_operation_kind: '01',
    doc_date: '2025-01-10',
    ...line,
  }));
  statement.fromDto({ lines: full } as never);
  return statement;
}

describe('FinanceAnalyticsService', () => {
  it('sums incoming and outgoing money by kinds of operations', () => {
    const statement = createStatement([
      {},
      { amount: '0.2' },
      { amount: '5', line_operation_kind: '17', line_is_debet: '1' },
      { amount: '7', line_is_debet: 1 },
      { amount: '1', line_operation_kind: '98', line_is_debet: 1 },
      { amount: '2', line_operation_kind: '99', line_is_debet: 1 },
    ]);
    const service = new FinanceAnalyticsService({ getStatementsForProducts: () => of([statement]) } as never, {} as never);
    // Before loading the totals are empty too, so only `isLoaded` tells this state from a period
    // without operations.
    expect([service.isLoaded, service.transactionsTotal]).toEqual([false, []]);
    service.load([account], period).subscribe();
    // Unrounded, 0.1 + 0.2 would give 0.30000000000000004. The debit is 5 + 7 + 1 + 2, so the flag
    // must count both as a string and as a number.
    expect(service.transactionsTotal).toEqual([{ currency: 'RUB', credit: 0.3, debit: 15 }]);

    const filter = { currency: 'RUB', type: CharTypes.Debet };
    expect(service.getFilteredTransactions(filter)).toHaveLength(4);
    // Kinds 98 and 99 have no name and share the empty key: 1 + 2 = 3. The largest amount comes
    // first.
    expect(service.transactionsTypesWithAmount).toEqual([
      { type: '01', title: 'Платёжное поручение', amount: 7 },
      { type: '17', title: 'Банковский ордер', amount: 5 },
      { type: '', title: 'Другие операции', amount: 3 },
    ]);
    expect(service.getFilteredTransactions({ ...filter, type: CharTypes.Credit, operationsType: '17' })).toEqual([]);
    expect(service.getFilteredTransactions({ ...filter, accounts: ['40703'] })).toEqual([]);
  });

  it('keeps a late answer out of the data of another company', () => {
    const answer = new Subject<StatementModel[]>();
    const service = new FinanceAnalyticsService({ getStatementsForProducts: () => answer } as never, {} as never);
    service.load([account], period).subscribe();
    // The answer now goes into the object that its request began with, which the service no longer
    // reads.
    endCompany();
    answer.next([createStatement([{}])]);
    expect([service.isLoaded, service.transactionsTotal]).toEqual([false, []]);
  });
});
