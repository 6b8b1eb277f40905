import { Injectable } from '@angular/core';
import { catchError, combineLatest, distinctUntilChanged, filter, map, Observable, of, startWith, switchMap } from 'rxjs';

import { AccountService } from 'corvane/products/accounts/account.service';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { MenuService } from 'corvane/user/menu.service';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { ExistingPagesService } from '../existing-pages.service';

/** An action that a page offers, with its conditions. */
export interface Start {
  /** The item of the bank's menu that can hide the action. */
  menuItem?: VisibilityDBOMenuItems;
  /** The action needs an account. */
  needsAccount?: boolean;
  /** The action moves no money, so a company that the bank has blocked can do it, too. */
  worksWhenBlocked?: boolean;
  needsSbp?: boolean;
}

/** Decides which actions the company can start, for all pages that offer them. */
@Injectable({ providedIn: 'root' })
export class PossibleStartsService {
  constructor(
    private readonly _accounts: AccountService,
    private readonly _menu: MenuService,
    private readonly _sbp: SbpB2bService,
    private readonly _user: UserCorporateBaseService,
    private readonly _pages: ExistingPagesService,
  ) {}

  /**
   * Yields again whenever the accounts change. If something can't be read, the action is offered: the server checks every payment itself.
   */
  choose<T extends Start>(starts: readonly T[], addressOf: (start: T) => string): Observable<T[]> {
    // Begins to load the routes now, in parallel with the menu.
    void this._pages.filter([...starts], addressOf);
    const needsSbp = starts.some((start) => start.needsSbp);
    return this._menu.isLoaded.pipe(
      filter(Boolean),
      switchMap(() =>
        combineLatest([
          this._hasAccounts(),
          this._isBlocked(),
          needsSbp ? this._sbp.isOffered().pipe(catchError(() => of(false))) : of(false),
        ]),
      ),
      switchMap(([hasAccounts, isBlocked, hasSbp]) => {
        const possible = starts.filter(
          ({ menuItem, needsAccount, needsSbp: usesSbp, worksWhenBlocked }) =>
            (!menuItem || this._menu.isVisible(menuItem)) &&
            (!needsAccount || (hasAccounts && (worksWhenBlocked || !isBlocked))) &&
            (!usesSbp || hasSbp),
        );
        return this._pages.filter(possible, addressOf);
      }),
    );
  }

  private _hasAccounts(): Observable<boolean> {
    return this._accounts.onAccountsChange().pipe(
      startWith(undefined),
      switchMap(() =>
        this._accounts.getAccounts().pipe(
          map(({ length }) => length > 0),
          catchError(() => of(true)),
        ),
      ),
      startWith(true),
      distinctUntilChanged(),
    );
  }

  private _isBlocked(): Observable<boolean> {
    return this._user.userOrganization$.pipe(
      map((organization) => Boolean(organization?.IsBlocked)),
      distinctUntilChanged(),
    );
  }
}
