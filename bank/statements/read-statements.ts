import type { StatementDto } from 'corvane/history/data/statement.dto';
import { documentsOf } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { createStatement } from '../history/statement';
import { ledgerOf } from '../ledger/ledger';

/** The statements of the companies' accounts and deposits for a period; one that wasn't open yet has none. */
export function readStatements(bank: Bank, companies: Company[], ids: string[], from = '', to = ''): StatementDto[] {
  if (![from, to].every((date) => /^\d{4}-\d\d-\d\d$/.test(date)) || from > to) refuse(400, 4000, 'Неверный период выписки');
  return ids.flatMap((id) => {
    const owned = companies.flatMap((company) => {
      const { accounts, deposits } = productBook(bank, company);
      const account = [...accounts, ...deposits].find((one) => one.id === id);
      return account ? { account, company } : [];
    });
    const [{ account, company }] = owned.length ? owned : refuse(404, 4040, 'Счёт не найден');
    if (account.openDate && to < account.openDate) return [];
    const ownDocuments = documentsOf(bank)
      .of(company.id)
      .map((document) => document.id);
    return createStatement(ledgerOf(bank), account, [from, to], new Set(ownDocuments));
  });
}
