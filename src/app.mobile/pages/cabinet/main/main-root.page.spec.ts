/*
 * Tests MainRootPage as a plain class, without Angular's templates. `create` passes stubs to the
 * constructor, sets the plates by hand and runs `ngOnInit`, and the tests then look at the totals,
 * the refresh and the fast actions. RefreshEventService is the real one, so the path from
 * `doRefresh` to the registered reading of the products is covered.
 */
import { DestroyRef } from '@angular/core';
import { BehaviorSubject, NEVER, Observable, of, throwError } from 'rxjs';

import { RefreshEventService } from 'corvane/core/application/refresh-event.service';
import { Money } from 'corvane/core/models/money';
import { MainRootPage } from './main-root.page';

function create() {
  const getAccounts = vi.fn((): Observable<unknown> => of([]));
  const renew = vi.fn();
  const showError = vi.fn();
  const availability = new BehaviorSubject(false);
  // The order must match the constructor's parameters. The cast turns off type checks, so a new or
  // moved parameter has to be repeated here by hand.
  const services = [
    { showError },
    {},
    { reload: vi.fn() },
    { getAccounts },
    new RefreshEventService(),
    { getGreetingMessage: () => throwError(() => 'away') },
    {},
    { isLoaded: NEVER },
    { unreadMail$: of(null) },
    { refresh: vi.fn() },
    { fastActionsAvailability$: availability, getAvailability: () => true },
    { isAvailableMobileService: () => of(true) },
    { unreadCount$: of(0), checkUnread: () => undefined },
    { onDestroy: () => () => {}, destroyed: false } as unknown as DestroyRef,
    { has: async () => false, filter: async () => [] },
    { choose: () => NEVER },
    { renew },
  ] as unknown as ConstructorParameters<typeof MainRootPage>;
  const page = new MainRootPage(...services);
  const plates = { initialize: vi.fn(), enter: () => undefined, Accounts: { BalanceAmountSums: [] as Money[] } };
  // No view is created, so the ViewChild query finds nothing. The plates must be in place before
  // the totals are read or a refresh starts.
  Object.assign(page, { _plates: plates });
  page.ngOnInit();
  return { getAccounts, page, plates, showError, renew };
}

describe('MainRootPage', () => {
  it('takes its totals from the plates and sorts them by currency', () => {
    const { page, plates } = create();
    // CNY is not among the main currencies, so it appears in the full list and in the one without
    // roubles, but not in the light one.
    plates.Accounts.BalanceAmountSums = [new Money(0.3, 'RUB'), new Money(5, 'USD'), new Money(7, 'CNY')];
    const list = (money: { Amount: number; Currency: string }[]) => money.map(({ Amount, Currency }) => `${Amount} ${Currency}`);
    expect(list(page.CalculatedMoney)).toEqual(['0.3 RUB', '5 USD', '7 CNY']);
    expect(list(page.CalculatedMoneyLight)).toEqual(['0.3 RUB', '5 USD']);
    expect(list(page.RubleAccounts)).toEqual(['0.3 RUB']);
    expect(list(page.CurrencyAccounts)).toEqual(['5 USD', '7 CNY']);
  });

  it('refreshes its blocks and the products, and says when that fails', () => {
    const { getAccounts, page, plates, showError, renew } = create();
    const refresher = { complete: vi.fn(), cancel: vi.fn() };
    const block = { ngOnInit: vi.fn() };
    // The empty object stands for a block without `ngOnInit`, which the refresh must skip.
    page.doRefresh(refresher, [block, {}]);
    const calls = [block.ngOnInit, renew, plates.initialize, refresher.complete, refresher.cancel];
    expect(calls.map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1, 1, 0]);
    // From here on the accounts fail, so the second refresh must end in `cancel`, while `complete`
    // keeps its single call from the first.
    getAccounts.mockReturnValue(throwError(() => 'away'));
    page.doRefresh(refresher, []);
    expect([refresher.complete.mock.calls.length, refresher.cancel.mock.calls.length]).toEqual([1, 1]);
    expect(showError).toHaveBeenCalledWith('Попробуйте позже');
  });

  it('shows the fast actions when either source has them', () => {
    // The stream says false and `getAvailability` says true; one of them is enough.
    expect(create().page.showFastActions).toBe(true);
  });
});
