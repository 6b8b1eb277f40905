/*
 * Loads accounts and notice settings side by side and joins them in memory by account id. forkJoin
 * emits once, after both requests have completed, and fails if either fails.
 */
import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { AccountService } from 'corvane/products/accounts/account.service';
import type { AccountModel } from 'corvane/products/core/models/account.model';

@Injectable({ providedIn: 'root' })
export class InformingService {
  constructor(private readonly _accounts: AccountService) {}

  /** The company's accounts with the contacts that get notices about them. */
  getAccounts(): Observable<AccountModel[]> {
    return forkJoin([this._accounts.getAccounts(), this._accounts.getSmsInformAccounts(false)]).pipe(
      map(([accounts, informings]) => {
        // Written into the loaded objects themselves. An account without notices gets an empty
        // array.
        for (const account of accounts) account.SmsInformModels = informings.filter(({ AccId }) => AccId === String(account.Id));
        return accounts;
      }),
    );
  }
}
