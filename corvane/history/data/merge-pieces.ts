import type { DocumentId } from 'corvane/document/core/document-identity';
import type { HistoryListModel } from './history-list.model';
import type { StatementModel } from './statement.model';

/** Adds the statements for the next part of a period to those that have been read. */
export function concatStatement(known: StatementModel[], next: StatementModel[]): StatementModel[] {
  for (const statement of next) {
    const former = known.find(({ AccId }) => AccId === statement.AccId);
    if (!former) {
      known.push(statement);
      continue;
    }
    former.Transactions = withoutRepeats(former.Transactions, statement.Transactions);
    former.CreditTurnover += statement.CreditTurnover;
    former.DebetTurnover += statement.DebetTurnover;
    former.ClosingBalance = statement.ClosingBalance;
    former.Balances = [...former.Balances, ...statement.Balances];
  }
  return known;
}

/** The same for the lists of documents. */
export function concatHistory(known: HistoryListModel[], next: HistoryListModel[]): HistoryListModel[] {
  for (const list of next) {
    const index = known.findIndex(({ DocIdentity }) => DocIdentity.DocType === list.DocIdentity.DocType);
    // Existing lists are replaced instead of changed, as they are also in the cache.
    if (index < 0) known.push(list);
    else known[index] = known[index].withDocuments(withoutRepeats(known[index].Documents, list.Documents));
  }
  return known;
}

/** Documents on the border of two parts come with both. Those without an id can't be compared, so they all stay. */
function withoutRepeats<T extends { Id?: DocumentId }>(known: T[], next: T[]): T[] {
  const ids = new Set(known.flatMap(({ Id }) => (Id === undefined ? [] : String(Id))));
  return [...known, ...next.filter(({ Id }) => Id === undefined || !ids.has(String(Id)))];
}
