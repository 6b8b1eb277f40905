/*
 * Gives account pages a common base: the parent's record is read through AccountService and
 * offered as account and accountId, and open builds addresses below that account.
 */
import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Observable } from 'rxjs';

import { AccountService } from 'corvane/products/accounts/account.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/** A page about an account. */
@Directive()
export abstract class AccountAreaPage extends RecordPage<AccountModel> {
  protected readonly _accounts = inject(AccountService);
  protected readonly _router = inject(Router);

  get account(): AccountModel | undefined {
    return this.record;
  }

  get accountId(): string {
    return this.id;
  }

  protected find(id: string): Observable<AccountModel> {
    return this._accounts.getAccount(id);
  }

  /**
   * With accountId '7', open('card', 5) goes to /cabinet/account/7/card/5. Nobody waits for the
   * navigation's result.
   */
  protected open(...path: (string | number)[]): void {
    void this._router.navigate(['/cabinet/account', this.accountId, ...path]);
  }
}
