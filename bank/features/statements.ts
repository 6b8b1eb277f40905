import type { StatementListParams } from 'corvane/history/data/statement-request.model';
import type { StatementSettingDto } from 'corvane/history/history-corporate.service';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';
import { documentsOf } from '../documents/engine';
import { feature, refuse } from '../frame/feature';
import { recallCrowd, recallPast } from '../history/past';
import { createStatement, describeLine } from '../history/statement';
import { ledgerOf } from '../ledger/ledger';
import { productBook } from './products';

/** How many days one statement may hold. */
const mostDays = 93;

/** What happened on the accounts of a company. */
export default feature('statements', ({ app, bank, at }) => {
  const endPoints = StatementHistoryEndPoints.Instance;
  bank.keep('past', () => recallPast(bank));

  app.get<{ Querystring: StatementListParams }>(at(endPoints.GetStatements), ({ company, query }) => {
    const { acc_id_list: ids = '', begin_date: from, end_date: to, only_stmnt: withoutLines } = query;
    if (![from, to].every((date) => /^\d{4}-\d\d-\d\d$/.test(date ?? '')) || from > to) refuse(400, 4000, 'Неверный период выписки');
    const accounts = productBook(bank, company).accounts;
    const ownDocuments = new Set(
      documentsOf(bank)
        .of(company.id)
        .map((document) => document.id),
    );
    const statements = ids.split(';').map((id) => {
      const account = accounts.find((one) => one.id === id) ?? refuse(404, 4040, 'Счёт не найден');
      return createStatement(ledgerOf(bank), account, [from, to], ownDocuments);
    });
    return { statement: Number(withoutLines) === 1 ? statements.map(({ lines: _lines, ...head }) => head) : statements };
  });

  app.get<{ Querystring: { stm_line_id?: string } }>(at(endPoints.GetPlatPorStatementById), ({ company, query }) => {
    const line = ledgerOf(bank)
      .postings({ companyId: company.id })
      .find(({ id }) => id === query.stm_line_id);
    if (!line) refuse(404, 4040, 'Операция не найдена');
    return describeLine(
      line,
      productBook(bank, company).accounts.find(({ number }) => number === line.account),
    );
  });

  app.get(at(endPoints.GetStatementSetup), (): { setting: StatementSettingDto[] } => ({
    setting: [
      { name: 'DOC_DATE_DEPTH', value: [String(mostDays)] },
      { name: 'CARD/DOC_DATE_DEPTH', value: [String(mostDays)] },
    ],
  }));

  /** A company with very many operations. */
  app.post<{ Body: { company?: string; count?: number } }>('/sandbox/operations', ({ body: { company: id = '1001', count = 10_000 } }) => {
    recallCrowd(bank, bank.company(id) ?? refuse(404, 4040, `Компания ${id} не найдена`), count);
    return { count };
  });
});
