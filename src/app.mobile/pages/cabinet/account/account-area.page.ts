import { Directive } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Subscription } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { AccountService } from 'corvane/products/accounts/account.service';
import { AccountModel } from 'corvane/products/core/models/account.model';

/** A page about an account, which its address names. It reads anew whenever the user comes to it. */
@Directive()
export abstract class AccountAreaPage {
  account?: AccountModel;
  failureText = '';

  protected _visit = new Subscription();
  /** What belongs to the account that was read last. */
  protected _details = new Subscription();

  constructor(
    protected readonly _accounts: AccountService,
    protected readonly _route: ActivatedRoute,
    protected readonly _router: Router,
  ) {}

  get accountId(): string {
    return String(this._route.snapshot.params['id']);
  }

  ionViewWillEnter(): void {
    this._visit = this._accounts.onAccountsChange().subscribe(() => this.read());
    this.read();
  }

  ionViewWillLeave(): void {
    this._visit.unsubscribe();
    this._details.unsubscribe();
  }

  read(): void {
    this.failureText = '';
    this._details.unsubscribe();
    this._details = new Subscription();
    const reading = this._accounts.getAccount(this.accountId).subscribe({
      next: (account) => {
        this.account = account;
        this.show(account);
      },
      error: (failure) => (this.failureText = ErrorModel.safeCast(failure).ErrorText || 'Не удалось загрузить счёт'),
    });
    this._details.add(reading);
  }

  /** Requests that it makes go into `_details`. */
  protected show(_account: AccountModel): void {}

  protected open(...path: (string | number)[]): void {
    void this._router.navigate(['/cabinet/account', this.accountId, ...path]);
  }
}
