import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { StatementDto } from 'corvane/history/data/statement.dto';
import { BankDocument, documentsOf } from '../documents/engine';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { createStatement } from '../history/statement';
import { ledgerOf, Posting } from '../ledger/ledger';

/** The code of the bank's own charges. They contain the id of the payment for which they are taken, although it isn't their document. */
const charge = '17';

/** The statements of accounts and deposits for a period. An account that was opened later has none. */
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
    return createStatement(ledgerOf(bank), account, [from, to], createDocumentFinder(documentsOf(bank).of(company.id)));
  });
}

/**
 * Finds the company's own document for a line: the order that was carried out, or the notice about received money. The payer's order
 * doesn't belong to the payee.
 */
function createDocumentFinder(documents: BankDocument[]): (line: Posting) => string | undefined {
  const own = new Set(documents.map(({ id }) => id));
  const told = documents.filter(({ type }) => type === DocumentTypes.incoming_sbp_transfers_b2b);
  const received = new Map(told.map(({ body, id }) => [body['ledgerKey'], id]));
  return ({ cents, documentId, key, kind }) => {
    if (cents > 0 && received.has(key)) return received.get(key);
    return documentId && kind !== charge && own.has(documentId) ? documentId : undefined;
  };
}
