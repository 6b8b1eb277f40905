import { Injectable } from '@angular/core';
import {
  catchError,
  combineLatest,
  defer,
  distinctUntilChanged,
  filter,
  firstValueFrom,
  map,
  merge,
  Observable,
  of,
  shareReplay,
  startWith,
  switchMap,
  takeUntil,
  timeout,
  timer,
} from 'rxjs';

import { AccountService } from 'corvane/products/accounts/account.service';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { MenuService } from 'corvane/user/menu.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { ExistingPagesService } from '../existing-pages.service';
import { pageConditions } from '../page-conditions';

const menuPatience = 3000;
const sbpPatience = 1000;

/** Decides which pages the company is offered, for all menus, tiles and buttons that lead to them. */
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
   * Yields again whenever the accounts change. Accounts that aren't known yet and what can't be read keep no page back: the server checks
   * every payment itself.
   */
  choose<T>(starts: readonly T[], addressOf: (start: T) => string): Observable<T[]> {
    // Begins to load the routes now, in parallel with the menu.
    void this._pages.filter([...starts], addressOf);
    const conditionsOf = (start: T) => pageConditions[addressOf(start)];
    const needsSbp = starts.some((start) => conditionsOf(start)?.needsSbp);
    return this._menu.isLoaded.pipe(
      filter(Boolean),
      switchMap(() => combineLatest([this._findAccounts(), this._isBlocked(), needsSbp ? this._hasSbp() : of(false)])),
      switchMap(([accounts, isBlocked, hasSbp]) => {
        const possible = starts.filter((start) => {
          const needed = conditionsOf(start);
          return (
            !needed ||
            (needed.menuItems.every((item) => this._menu.isVisible(item)) &&
              (!needed.needsAccount || (accounts === 'open' && !isBlocked)) &&
              (!needed.needsPast || accounts !== 'none') &&
              (!needed.needsSbp || hasSbp) &&
              needed.isOffered?.() !== false)
          );
        });
        return this._pages.filter(possible, addressOf);
      }),
    );
  }

  /** For a single button that leads to this page. */
  has(address: string): Observable<boolean> {
    return this.choose([address], (page) => page).pipe(map(({ length }) => length > 0));
  }

  /** Whether the bank hides this page, or the page to which this form belongs, from the company. */
  async isHidden(address: string): Promise<boolean> {
    const items = Object.entries(pageConditions).flatMap(([page, needed]) =>
      needed && `${address}/`.startsWith(`${page}/`) ? needed.menuItems : [],
    );
    if (!items.length) return false;
    // After a reload, or by a link, a document may be there before the menu. It doesn't wait long, as the server checks every right itself.
    const isKnown = await firstValueFrom(
      this._menu.isLoaded.pipe(filter(Boolean), timeout({ first: menuPatience, with: () => of(false) })),
    );
    return isKnown && items.some((item) => !this._menu.isVisible(item));
  }

  private _findAccounts(): Observable<'open' | 'closed' | 'none'> {
    return this._accounts.onAccountsChange().pipe(
      startWith(undefined),
      switchMap(() =>
        this._accounts.getAccounts().pipe(
          map((accounts) => (accounts.some(({ IsClosed }) => !IsClosed) ? 'open' : accounts.length ? 'closed' : 'none')),
          catchError(() => of('open' as const)),
        ),
      ),
      startWith('open' as const),
      distinctUntilChanged(),
    );
  }

  /**
   * Begins with the last answer, so that no menu waits for a new one, and nothing comes or goes in it when that is the same. Only the first
   * answer for a company is worth a short wait.
   */
  private _hasSbp(): Observable<boolean> {
    return defer(() => {
      const { wasOffered } = this._sbp;
      const answer = this._sbp.isOffered().pipe(
        catchError(() => of(wasOffered ?? true)),
        shareReplay({ bufferSize: 1, refCount: true }),
      );
      const meanwhile = wasOffered === undefined ? timer(sbpPatience).pipe(map(() => false)) : of(wasOffered);
      return merge(meanwhile.pipe(takeUntil(answer)), answer).pipe(distinctUntilChanged());
    });
  }

  private _isBlocked(): Observable<boolean> {
    return this._user.userOrganization$.pipe(
      map((organization) => Boolean(organization?.IsBlocked)),
      distinctUntilChanged(),
    );
  }
}
