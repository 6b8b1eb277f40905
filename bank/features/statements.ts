/*
 * Returns the operations of accounts as data and describes a single operation by its id. Lists
 * come from readStatements and are cut down to what the query asks for, while a single operation
 * is looked up in the ledger itself. Two further routes report the period limits to the client and
 * fill a company with generated operations.
 */
import type { StatementListParams } from 'corvane/history/data/statement-request.model';
import type { StatementSettingDto } from 'corvane/history/history-corporate.service';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';
import { feature, refuse } from '../frame/feature';
import { recallCrowd, recallPast } from '../history/past';
import { describeLine } from '../history/statement';
import { ledgerOf } from '../ledger/ledger';
import { readStatements } from '../statements/read-statements';
import { productBook } from './products';

/** The longest period of a statement, in days. */
const mostDays = 93;

/** The operations on a company's accounts. */
export default feature('statements', ({ app, bank, at }) => {
  const endPoints = StatementHistoryEndPoints.Instance;
  bank.keep('past', () => recallPast(bank));

  app.get<{ Querystring: StatementListParams }>(at(endPoints.GetStatements), ({ companies, query }) => {
    const { acc_id_list: ids = '', balances_by_day: withBalances, begin_date: from, end_date: to, only_stmnt: withoutLines } = query;
    const statements = readStatements(bank, companies, ids.split(';'), from, to);
    // Lines are sent unless only_stmnt is 1, and daily balances only if balances_by_day is 1. A
    // missing parameter becomes NaN, so by default there are lines and no balances.
    return {
      statement: statements.map(({ balances, lines, ...head }) => ({
        ...head,
        ...(Number(withoutLines) !== 1 && { lines }),
        ...(Number(withBalances) === 1 && { balances }),
      })),
    };
  });

  app.get<{ Querystring: { stm_line_id?: string } }>(at(endPoints.GetPlatPorStatementById), ({ company, query }) => {
    // The search covers the postings of the request's company, so an operation of another company
    // ends in a 404.
    const line = ledgerOf(bank)
      .postings({ companyId: company.id })
      .find(({ id }) => id === query.stm_line_id);
    if (!line) refuse(404, 4040, 'Операция не найдена');
    // A posting holds the number of its account, not the id, hence the search by number. If none
    // matches, describeLine receives undefined.
    return describeLine(
      line,
      productBook(bank, company).accounts.find(({ number }) => number === line.account),
    );
  });

  // Setting values are lists of strings, so the number of days is converted and wrapped.
  app.get(at(endPoints.GetStatementSetup), (): { setting: StatementSettingDto[] } => ({
    setting: [
      { name: 'DOC_DATE_DEPTH', value: [String(mostDays)] },
      { name: 'CARD/DOC_DATE_DEPTH', value: [String(mostDays)] },
    ],
  }));

  /** Creates a large number of operations for a company. */
  app.post<{ Body: { company?: string; count?: number } }>('/sandbox/operations', ({ body: { company: id = '1001', count = 10_000 } }) => {
    // An empty object as the body means 10,000 operations for company 1001.
    recallCrowd(bank, bank.company(id) ?? refuse(404, 4040, `Компания ${id} не найдена`), count);
    return { count };
  });
});
