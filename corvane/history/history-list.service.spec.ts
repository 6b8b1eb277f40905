/*
 * Checks the results of the list service together with the number of requests it makes for them.
 * The first test divides a total among accounts and measures the waiting time on a fake clock; the
 * second follows `getRecent` through its longer and longer periods.
 */
import { delay, firstValueFrom, of } from 'rxjs';

import { AccountModel } from 'corvane/products/core/models/account.model';
import type { MultipleCountRequest } from './data/document-pages';
import { HistoryListService } from './history-list.service';
import { HistoryService } from './history.service';
import { TransactionListItemViewModel } from './view-models/transaction-list-item.view-model';

describe('HistoryListService', () => {
  // Each id in a row is one waiting document, so '1007' twice means a count of 2. With 300
  // accounts the largest shares shrink to 75, 19, 5, 2 and 1, which takes 21 questions in 6
  // successive answers.
  it.each<[string, number, string[], { questions: number; answers: number }]>([
    ['many in a few questions', 300, ['1007', '1007', '1299'], { questions: 30, answers: 9 }],
    ['both accounts of a short list in two', 2, ['1000', '1000', '1001'], { questions: 2, answers: 2 }],
    // On a slow connection the marks must not have to wait for more requests.
    ['a dozen in three answers, one after the other', 12, ['1000', '1000', '1009'], { questions: 12, answers: 3 }],
  ])('finds the accounts with documents to sign among %s', async (_, size, ofAccounts, most) => {
    vi.useFakeTimers();
    const accounts = Array.from({ length: size }, (__, index) =>
      Object.assign(new AccountModel(), { Id: `${1000 + index}`, Number: `n${index}` }),
    );
    // Two documents of other accounts.
    const waiting = [...ofAccounts, '', ''];
    const filters: string[] = [];
    const history = {
      getGetDocumentCountMultiple: ({ filter = '' }: MultipleCountRequest) => {
        filters.push(filter);
        // A question without account ids counts all five documents, so a missing condition would
        // lead to wrong numbers.
        const ids = /accId in \(([^)]*)\)/.exec(filter)?.[1].split(' , ');
        return of({ count: waiting.filter((id) => !ids || ids.includes(id)).length }).pipe(delay(1000));
      },
    } as Partial<HistoryService> as HistoryService;
    const service = new HistoryListService(history, {} as never);

    const start = Date.now();
    // Each answer takes 1000 ms on the fake clock, so the seconds that pass are the answers waited
    // for one after the other; parallel ones count once.
    const found = firstValueFrom(service.countForSignByAccount(accounts)).then((byAccount) => ({
      byAccount,
      answers: (Date.now() - start) / 1000,
    }));
    await vi.runAllTimersAsync();
    vi.useRealTimers();
    const { answers, byAccount } = await found;
    const [first, , last] = ofAccounts;
    expect([byAccount.size, byAccount.get(first), byAccount.get(last)]).toEqual([2, 2, 1]);
    expect(filters.length).toBeLessThanOrEqual(most.questions);
    expect(answers).toBeLessThanOrEqual(most.answers);
  });

  // The last column holds the size of each reading, and its length is the expected number of
  // readings. With 30 and then 100 operations the quarter is skipped although 1000 are wanted, as
  // a month with 100 ends the search.
  it.each<[string, number, number[]]>([
    ['reads the newest operations in the last days, where there are enough', 10, [12]],
    ['reads the newest operations in a month, then in a quarter, where there are few', 10, [3, 4, 5]],
    ['never reads the quarter of a company whose month was busy', 1000, [30, 100]],
  ])('%s', async (_, wanted, counts) => {
    const service = new HistoryListService({} as never, {} as never);
    const asked: number[] = [];
    vi.spyOn(service, 'getHistoryList').mockImplementation(({ From, To }) => {
      asked.push(Number(To) - Number(From));
      return of(new Array<TransactionListItemViewModel>(counts[asked.length - 1]));
    });
    const found = await firstValueFrom(service.getRecent(({ length }) => length >= wanted));
    expect([found.length, asked.length]).toEqual([counts.at(-1), counts.length]);
    // No period may be shorter than the one before it.
    expect(asked).toEqual([...asked].sort((one, other) => one - other));
  });
});
