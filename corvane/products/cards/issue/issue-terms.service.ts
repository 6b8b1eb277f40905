/*
 * Answers two yes-or-no questions about the company by combining data from the user, account and
 * package services. Nothing is kept between calls: each method returns an observable that does its
 * work on subscription.
 */
import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { AccountService } from 'corvane/products/accounts/account.service';
import { CardModuleOptions } from 'corvane/products/cards/card-module.options';
import { RkoService } from 'corvane/rko/rko.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';

/** Which kinds of cards the company may order. */
@Injectable({ providedIn: 'root' })
export class IssueTermsService {
  constructor(
    private readonly _user: UserCorporateBaseService,
    private readonly _accounts: AccountService,
    private readonly _packages: RkoService,
  ) {}

  /** A company that is still opening its first account isn't a client yet. */
  isOldClient(): Observable<boolean> {
    // forkJoin emits once, after both sources have completed, so a failure of either one fails the
    // whole answer.
    return forkJoin([this._user.getOrganization(), this._accounts.getAccounts()]).pipe(
      map(([organization, accounts]) => Boolean(organization) && accounts.length > 0),
    );
  }

  isPremiumAllowed(): Observable<boolean> {
    const small = CardModuleOptions.Instance.PackagesWithoutPremium;
    const isSmall = (name: string) => small.some((part) => name.includes(part));
    // One package with an id and a name free of the listed parts is enough, even beside small
    // ones. An empty list gives false.
    return this._packages
      .getAccountPackages()
      .pipe(map((packages) => packages.some(({ PackageId, PackageName }) => PackageId && !isSmall(PackageName))));
  }
}
