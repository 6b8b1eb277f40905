import { Injectable } from '@angular/core';
import { catchError, combineLatest, distinctUntilChanged, filter, map, Observable, of, startWith, switchMap } from 'rxjs';

import { AccountService } from 'corvane/products/accounts/account.service';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { MenuService } from 'corvane/user/menu.service';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { ExistingPagesService } from '../existing-pages.service';

/** Something that a page offers to start, and what its company must have for it. */
export interface Start {
  /** The bank may hide it with this item of the menu. */
  menuItem?: VisibilityDBOMenuItems;
  /** Nothing can be paid without an account, nor by a company that the bank has blocked. */
  needsAccount?: boolean;
  needsSbp?: boolean;
}

/** Says what the company can start, for every page that offers it. */
@Injectable({ providedIn: 'root' })
export class PossibleStartsService {
  constructor(
    private readonly _accounts: AccountService,
    private readonly _menu: MenuService,
    private readonly _sbp: SbpB2bService,
    private readonly _user: UserCorporateBaseService,
    private readonly _pages: ExistingPagesService,
  ) {}

  /** Anew whenever the accounts change. What can't be told stays open: the server checks every payment itself. */
  choose<T extends Start>(starts: readonly T[], addressOf: (start: T) => string): Observable<T[]> {
    // Their routes load beside the menu.
    void this._pages.filter([...starts], addressOf);
    const needsSbp = starts.some((start) => start.needsSbp);
    return this._menu.isLoaded.pipe(
      filter(Boolean),
      switchMap(() => combineLatest([this._canPay(), needsSbp ? this._sbp.isOffered().pipe(catchError(() => of(false))) : of(false)])),
      switchMap(([canPay, hasSbp]) => {
        const possible = starts.filter(
          (start) =>
            (!start.menuItem || this._menu.isVisible(start.menuItem)) && (!start.needsAccount || canPay) && (!start.needsSbp || hasSbp),
        );
        return this._pages.filter(possible, addressOf);
      }),
    );
  }

  private _canPay(): Observable<boolean> {
    const hasAccounts = this._accounts.onAccountsChange().pipe(
      startWith(undefined),
      switchMap(() =>
        this._accounts.getAccounts().pipe(
          map(({ length }) => length > 0),
          catchError(() => of(true)),
        ),
      ),
      startWith(true),
    );
    return combineLatest([hasAccounts, this._user.userOrganization$]).pipe(
      map(([has, organization]) => has && !organization?.IsBlocked),
      distinctUntilChanged(),
    );
  }
}
