import type { DocumentId } from 'corvane/document/core/document-identity';
import type { HistoryListModel } from './history-list.model';
import type { StatementModel } from './statement.model';

/** Adds the statements of the next piece of a period to those of the pieces before. */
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
    // The lists are the cache's own: a longer one is a new one.
    if (index < 0) known.push(list);
    else known[index] = known[index].withDocuments(withoutRepeats(known[index].Documents, list.Documents));
  }
  return known;
}

/** What stands at the border of two pieces comes with both. What has no id can't be told to be the same. */
function withoutRepeats<T extends { Id?: DocumentId }>(known: T[], next: T[]): T[] {
  const ids = new Set(known.flatMap(({ Id }) => (Id === undefined ? [] : String(Id))));
  return [...known, ...next.filter(({ Id }) => Id === undefined || !ids.has(String(Id)))];
}
