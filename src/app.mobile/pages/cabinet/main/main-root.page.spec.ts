import { DestroyRef } from '@angular/core';
import { BehaviorSubject, NEVER, Observable, of, Subject, throwError } from 'rxjs';

import { RefreshEventService } from 'corvane/core/application/refresh-event.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { MainRootPage } from './main-root.page';

const accounts = (...money: [number, string][]) => money.map(([balance, currency]) => new AccountModel({ balance, currency }));

function create() {
  const answers: Subject<AccountModel[]>[] = [];
  const changes = new Subject<void>();
  const company = new Subject<string>();
  const updateAllProduct = vi.fn((): Observable<void> => of(undefined));
  const showError = vi.fn();
  const cashback = vi.fn((): Observable<unknown> => of({ SummCashback: 5 }));
  const availability = new BehaviorSubject(false);
  const services = [
    { showError },
    {},
    { reload: vi.fn() },
    { getAccounts: () => answers[answers.push(new Subject()) - 1], onProductChange: () => changes, updateAllProduct },
    new RefreshEventService(),
    {},
    {},
    { getGreetingMessage: () => throwError(() => 'away') },
    {},
    { isLoaded: NEVER },
    { unreadMail$: of(null) },
    { refresh: vi.fn() },
    { fastActionsAvailability$: availability, getAvailability: () => true },
    { isAvailableMobileService: () => of(true) },
    { unreadCount$: of(0) },
    { getCashback: cashback, getCashbackInfo: () => of({ cashbackTrue: 'есть' }) },
    { onDestroy: () => () => {}, destroyed: false } as unknown as DestroyRef,
    { onCompanyChange: () => company },
    { has: async () => false, filter: async () => [] },
  ] as unknown as ConstructorParameters<typeof MainRootPage>;
  const page = new MainRootPage(...services);
  page.ngOnInit();
  return { answers, cashback, changes, company, page, showError, updateAllProduct };
}

describe('MainRootPage', () => {
  it('sorts the totals by currency, both rubles together', () => {
    const { answers, page } = create();
    answers[0].next(accounts([0.1, 'RUR'], [5, 'USD'], [0.2, 'RUB'], [7, 'CNY']));
    const list = (money: { Amount: number; Currency: string }[]) => money.map(({ Amount, Currency }) => `${Amount} ${Currency}`);
    expect(list(page.CalculatedMoney)).toEqual(['0.3 RUB', '5 USD', '7 CNY']);
    expect(list(page.CalculatedMoneyLight)).toEqual(['0.3 RUB', '5 USD']);
    expect(list(page.RubleAccounts)).toEqual(['0.3 RUB']);
    expect(list(page.CurrencyAccounts)).toEqual(['5 USD', '7 CNY']);
  });

  it('believes the newest answer, however late an older one comes, and keeps it over a failure', () => {
    const { answers, changes, page } = create();
    changes.next();
    answers[1].next(accounts([2, 'RUB']));
    answers[0].next(accounts([1, 'RUB']));
    changes.next();
    answers[2].error('away');
    expect(page.CalculatedMoney).toMatchObject([{ Amount: 2 }]);
  });

  it('forgets the money and the cashback of the company that was left', () => {
    const { answers, cashback, company, page } = create();
    answers[0].next(accounts([1, 'RUB']));
    cashback.mockReturnValue(throwError(() => 'away'));
    company.next('2002');
    expect([page.CalculatedMoney, page.Cashback, page.CashbackInfo]).toEqual([[], undefined, undefined]);
  });

  it('refreshes its blocks and the products, and says when that fails', () => {
    const { page, showError, updateAllProduct } = create();
    const refresher = { complete: vi.fn(), cancel: vi.fn() };
    const block = { ngOnInit: vi.fn() };
    page.doRefresh(refresher, [block, {}]);
    expect([block.ngOnInit, updateAllProduct, refresher.complete, refresher.cancel].map(({ mock }) => mock.calls.length)).toEqual([
      1, 1, 1, 0,
    ]);
    updateAllProduct.mockReturnValue(throwError(() => 'away'));
    page.doRefresh(refresher, []);
    expect([refresher.complete.mock.calls.length, refresher.cancel.mock.calls.length]).toEqual([1, 1]);
    expect(showError).toHaveBeenCalledWith('Попробуйте позже');
  });

  it.each([
    [{ status: '2', enterAfter: 'false', code: '1' }, ['1']],
    [{ status: '0', enterAfter: 'false', code: '2' }, []],
    [{ status: '2', enterAfter: 'true', code: '2' }, []],
    [{ status: '2', code: '2' }, []],
    [undefined, []],
  ])('for a device with %j shows the alert %j', (device, expected) => {
    const shown: (string | undefined)[] = [];
    create().page.checkDeviceStatus(device, { showDeviceAlert: (code) => shown.push(code) });
    expect(shown).toEqual(expected);
  });

  it('shows the fast actions when either source has them', () => {
    expect(create().page.showFastActions).toBe(true);
  });
});
