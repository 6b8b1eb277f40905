import { firstValueFrom, of } from 'rxjs';

import { AccountModel } from 'corvane/products/core/models/account.model';
import type { MultipleCountRequest } from './data/document-pages';
import { HistoryListService } from './history-list.service';
import { HistoryService } from './history.service';

describe('HistoryListService', () => {
  it('finds the accounts with documents to sign among many in a few questions', async () => {
    const accounts = Array.from({ length: 300 }, (_, index) =>
      Object.assign(new AccountModel(), { Id: `${1000 + index}`, Number: `n${index}` }),
    );
    // Two belong to no account.
    const waiting = ['1007', '1007', '1299', '', ''];
    const filters: string[] = [];
    const history = {
      getGetDocumentCountMultiple: ({ filter = '' }: MultipleCountRequest) => {
        filters.push(filter);
        const ids = /accId in \(([^)]*)\)/.exec(filter)?.[1].split(' , ');
        return of({ count: waiting.filter((id) => !ids || ids.includes(id)).length });
      },
    } as Partial<HistoryService> as HistoryService;
    const service = new HistoryListService(history, { getAccounts: () => of(accounts) } as never);

    const { byAccount, total } = await firstValueFrom(service.countForSignByAccount());
    expect([total, byAccount.get('1007'), byAccount.get('1299'), byAccount.get('1008')]).toEqual([5, 2, 1, undefined]);
    expect(filters.length).toBeLessThan(30);
  });
});
