/*
 * Runs `ProductService` against a fake bank that answers each end point from a table and records
 * the requests. Tests ask for lists, switch the company or change the table in between, and then
 * compare the products with the number of requests, which shows what came from the cache. The
 * order of steps matters: several tests hold an answer back in a subject and release it only after
 * a switch. Settings and `localStorage` are shared by all services in a test.
 */
import { firstValueFrom, ReplaySubject, Subject } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { createProductService } from './fake-bank.testing';
import { ProductTypes } from './models/product-types.enum';

const { Instance: options } = ProductModuleOptions;
// The settings are a single instance that many tests change. A `loadProductsSeparatly` left on by
// one test would break those that count requests to `product/list`.
keepOptions(options);

/**
 * Only account 2 has a balance, and its number `R` and id link it with the credit and the cards
 * below. Lists are expected with both rouble accounts, `RUR` and `RUB`, before the dollar one,
 * hence the order 2, 3, 1.
 */
const accounts = [
  { id: '1', number: 'U', currency: 'USD', currencyCode: '840', status: 'new' },
  { id: '2', number: 'R', balance: '815.05', currency: 'RUR', currencyCode: '643', status: 'new' },
  { id: '3', number: 'B', currency: 'RUB', currencyCode: '643', status: 'block' },
];
/**
 * Card 12 has neither a `procStatus` nor a `cardMode` and is expected to be left out; card 13
 * stays because of its mode.
 */
const cards = [
  { id: '11', accountId: '2', status: 'new', procStatus: 'active' },
  { id: '12', accountId: '2', status: 'new', procStatus: '' },
  { id: '13', accountId: '2', status: 'new', procStatus: '', cardMode: 2 },
];
/**
 * The id is the same as that of the credit line in `answers`, so an id alone doesn't identify a
 * product.
 */
const credits = [{ id: '21', productCode: 'overdraftV2', creditInformation: { repaymentAccount: 'R' } }];
const deposits = [{ id: '31' }, { id: '32', status: 'softblock' }];
/**
 * Each call gives a new table, so a test can replace an entry without affecting others. The rows
 * inside are shared.
 */
const answers = () => ({
  'product/list': { accounts, cards, credits, deposits },
  account: { account: accounts },
  card: cards,
  credit: credits,
  deposit: deposits,
  credit_line: [{ id: '21', formattedNumber: 'L' }],
});
const ids = (products?: { Id: string }[] | null) => products?.map(({ Id }) => Id);

describe('ProductService', () => {
  // The service reads the hidden products from `localStorage` in its constructor, so the storage
  // has to be emptied before a test creates one.
  beforeEach(() => {
    localStorage.clear();
    vi.useFakeTimers();
    options.ProductEndPoints.setOptions({ getCreditLines: 'credit_line' });
  });
  afterEach(() => vi.useRealTimers());

  it('reads all products once for all callers, and links them with their accounts', async () => {
    const { service, count } = createProductService(answers());
    const [list, same] = await Promise.all([firstValueFrom(service.getList()), firstValueFrom(service.getList())]);

    expect(list).toBe(same);
    const [account] = list.Accounts;
    // The credit has no money of its own in the answer: 815.05 is the balance of account 2, found
    // by the repayment account `R`.
    expect([account.Id, ids(account.Cards), ids(account.Overdrafts), list.Credits[0].AvailableMoneys?.Amount]).toEqual([
      '2',
      ['11', '13'],
      ['21'],
      815.05,
    ]);
    // These come from the list read above, without the blocked account 3, which is why `account`
    // is requested 0 times.
    expect(ids(await firstValueFrom(service.getAccounts()))).toEqual(['2', '1']);
    expect(localStorage.getItem('hasAccounts')).toBe('true');
    await firstValueFrom(service.getCreditLines({ withCreditLines: true }));
    expect(['product/list', 'account', 'credit_line'].map(count)).toEqual([1, 0, 1]);
  });

  it('keeps the products of each company apart', async () => {
    const late = new Subject<unknown>();
    const { service, data, count } = createProductService({ ...answers(), 'product/list': late });
    // Company A is active here. Its answer comes after the switch to B and must be stored for A,
    // not for the company active by then.
    const asked = firstValueFrom(service.getList());
    data.changePersonalKey('B');
    late.next({ accounts: [{ id: 'of A' }] });
    late.complete();
    expect(ids((await asked).Accounts)).toEqual(['of A']);

    expect(ids(await firstValueFrom(service.getAccounts()))).toEqual(['2', '1']);
    data.changePersonalKey('A');
    expect(ids(await firstValueFrom(service.getAccounts()))).toEqual(['of A']);
    expect(count('account')).toBe(1);
  });

  it('reports whether the present company has accounts, also when a late answer about the former one comes', async () => {
    const [first, second] = [new Subject<unknown>(), new Subject<unknown>()];
    const bank: Record<string, unknown> = { ...answers(), account: first };
    const { service, data } = createProductService(bank);
    const told: boolean[] = [];
    const listening = service.hasAccounts().subscribe((has) => told.push(has));
    // This second reader keeps waiting for the former company's answer, whereas `hasAccounts`
    // drops its own request at the switch.
    const late = firstValueFrom(service.getAccounts());
    // Requests after the switch get the second subject, so the two answers can be released in
    // reverse order.
    bank['account'] = second;
    data.changePersonalKey('B');
    await vi.advanceTimersByTimeAsync(1000);
    second.next({ account: accounts });
    second.complete();
    expect(told.at(-1)).toBe(true);

    // An empty answer for A must not overwrite the stored `hasAccounts`, which now describes B.
    first.next({ account: [] });
    first.complete();
    await late;
    expect([told.at(-1), localStorage.getItem('hasAccounts')]).toEqual([true, 'true']);
    listening.unsubscribe();
  });

  it('returns a list without the failed kind, and reads that kind again next time', async () => {
    // Each kind is now read from its own end point, so one can fail while the others succeed.
    options.ProductServiceOptions.setOptions({ loadProductsSeparatly: true, onCreditLines: true });
    const bank = { ...answers(), credit: ErrorModel.create('Нет связи') as unknown };
    const { service, calls, count } = createProductService(bank, ['C']);
    const partial = await firstValueFrom(service.getList());
    expect([ids(partial.Credits), ids(partial.Deposits), ids(partial.CreditLines)]).toEqual([[], ['31'], ['21']]);
    expect(partial.FailedKinds).toEqual([ProductTypes.Credit]);
    // The product may be one of the credits, which couldn't be read.
    await expect(firstValueFrom(service.getProductById('99'))).rejects.toMatchObject({ ErrorText: 'Нет связи' });
    // The deposits were read, so a missing id is certain here and gives undefined instead of the
    // error of the credits.
    expect(await firstValueFrom(service.getProductById('99', ProductTypes.Deposit))).toBeUndefined();
    expect((await firstValueFrom(service.getProductById('21', ProductTypes.CreditLine)))?.GroupName).toBe('creditline');
    expect([ids(partial.VisiredAccounts), calls.find(({ company }) => company)?.company]).toEqual([['2', '3', '1'], 'C']);

    bank.credit = credits;
    const whole = await firstValueFrom(service.getList());
    expect([ids(whole.Credits), ids(whole.Accounts[0].Cards)]).toEqual([['21'], ['11', '13']]);
    // The complete list is cached, and the deposits of the partial one were kept: only the failed
    // kind was requested again.
    expect([await firstValueFrom(service.getList()), count('deposit')]).toEqual([whole, 1]);
  });

  // Unlike a failed credit list, failed accounts reject the whole list unless the caller passes
  // `catchErrors`.
  it('fails when the accounts can’t be read, instead of returning a list without them', async () => {
    options.ProductServiceOptions.setOptions({ loadProductsSeparatly: true });
    const { service } = createProductService({ ...answers(), account: { errorCode: 5, errorText: 'Нет связи' } });
    await expect(firstValueFrom(service.getList())).rejects.toMatchObject({ ErrorText: 'Нет связи' });
    const partial = await firstValueFrom(service.getList({ catchErrors: true }));
    expect([ids(partial.Deposits), partial.FailedKinds]).toEqual([['31'], [ProductTypes.Account]]);
  });

  it('hides all balances of the company that was active at the call, also after a switch', async () => {
    // At most six requests run at once, so the last two of the eight start after the answer has
    // been sent. A plain `Subject` would give them only its completion, and six errors would be
    // collected instead of eight.
    const late = new ReplaySubject<unknown>();
    const { service, data, calls } = createProductService({ balance_visibility: late });
    const numbers = Array.from({ length: 8 }, (_, index) => `N${index}`);
    const failures = firstValueFrom(service.changeBalancesVisibility(numbers, true));
    data.changePersonalKey('B');
    late.next({ errorCode: 1 });
    late.complete();
    expect([(await failures).length, calls.length, new Set(calls.map(({ company }) => company))]).toEqual([8, 8, new Set(['A'])]);
  });

  it.each([
    ['fails', {}, undefined],
    ['counts as empty', { catchErrors: true }, 0],
  ])('a list that can not be read %s and is not cached', async (_, wanted, length) => {
    const { service, count } = createProductService({
      'product/list': ErrorModel.create('Нет связи'),
      account: ErrorModel.create('Нет связи'),
    });
    for (const read of [() => service.getList(wanted), () => service.getAccounts(wanted)]) {
      const result = firstValueFrom<unknown>(read());
      if (length === undefined) await expect(result).rejects.toMatchObject({ ErrorText: 'Нет связи' });
      else expect(await result).toMatchObject(length === 0 ? {} : { length });
    }
    // The first `getList` of either case made one request and `getAccounts` uses another end
    // point, so a count of 2 proves that the failure wasn't stored, even when it was returned as
    // an empty list.
    await firstValueFrom(service.getList({ catchErrors: true }));
    expect(count('product/list')).toBe(2);
  });

  it('applies the filters of the settings and of the caller', async () => {
    const { service, calls } = createProductService(answers());
    expect(ids(await firstValueFrom(service.getAccounts({ withBlocked: true })))).toEqual(['2', '3', '1']);
    expect(ids(await firstValueFrom(service.getAccounts()))).toEqual(['2', '1']);
    expect(calls[0].params).toEqual({ sync_accounts: false, with_blocked: true });

    // With this setting the bank also sends blocked deposits, but they are filtered out for this caller.
    options.ProductServiceOptions.DepositsWithBlocked = true;
    expect(ids(await firstValueFrom(service.getDeposits()))).toEqual(['31']);
    expect(ids(await firstValueFrom(service.getDeposits({ withBlocked: true })))).toEqual(['31', '32']);

    options.ProductBasicOptions.HideCurrencyAccounts = true;
    // A new service is needed, as the former one has already cached accounts that were read under
    // the old setting.
    const rubles = createProductService(answers()).service;
    expect(ids(await firstValueFrom(rubles.getAccounts({ withBlocked: true })))).toEqual(['2', '3']);
    // Credit lines are neither switched on in the settings nor asked for by the caller, which
    // gives null and not an empty list.
    expect(await firstValueFrom(rubles.getCreditLines())).toBeNull();
  });

  it('reports changes, also after a new login, and reads only the changed lists again', async () => {
    const { service, events, data, count } = createProductService(answers());
    // A logout makes the cache forget its registered keys. `onProductChange` registers them again,
    // so it has to be called after this.
    events.unauthorizationEvent();
    data.changePersonalKey('A');
    const changed = vi.fn();
    service.onProductChange().subscribe(changed);
    await firstValueFrom(service.getList());

    // This marks two keys, the common list and the deposits, yet subscribers hear of it once.
    // Accounts still come from the cache.
    service.updateProduct(ProductTypes.Deposit);
    await vi.advanceTimersByTimeAsync(100);
    expect(changed).toHaveBeenCalledTimes(1);
    await firstValueFrom(service.getAccounts());
    await firstValueFrom(service.getDeposits());
    expect([count('account'), count('deposit')]).toEqual([0, 1]);

    // The check runs inside the callback, to prove that the new list had been read before anyone
    // was informed.
    const reloaded = vi.fn(() => expect(count('product/list')).toBe(2));
    service.updateAllProduct().subscribe(reloaded);
    await vi.advanceTimersByTimeAsync(100);
    expect([reloaded.mock.calls.length, changed.mock.calls.length]).toEqual([1, 2]);
  });

  it('reports the begin and the end of loading, also after a failure', async () => {
    const { service, events } = createProductService({ 'product/list': ErrorModel.create('Нет связи') });
    const loaded: boolean[] = [];
    events.onLoadProducts().subscribe((value) => loaded.push(value));
    await firstValueFrom(service.getList({ catchErrors: true }));
    expect(loaded).toEqual([false, true]);
  });

  it('hides a product on this device permanently, and shows it again', async () => {
    const { service } = createProductService(answers());
    const product = (await firstValueFrom(service.getProductById('2')))!;
    const heard = vi.fn();
    service.getVisibilityOptions().ValueChanges.subscribe(heard);
    service.toggleVisibility(product, false);
    // Hiding twice must not store the id twice, but subscribers are informed both times, even
    // though the options object is the same.
    service.toggleVisibility(product, false);
    expect([product.IsShow, product.AvaibleActions, heard.mock.calls.length]).toEqual([false, ['show'], 2]);

    const later = createProductService(answers()).service;
    expect(later.getVisibilityOptions().Value?.HiddenProductIds).toEqual(['2']);
    const same = (await firstValueFrom(later.getProductById('2')))!;
    expect(same.IsShow).toBe(false);
    later.toggleVisibility(same, true);
    expect([same.IsShow, later.getVisibilityOptions().Value?.HiddenProductIds]).toEqual([true, []]);
  });

  it('renames the product of the given kind, as a credit line and a credit can have the same id', async () => {
    const { service, calls, count } = createProductService(answers());
    options.ProductServiceOptions.setOptions({ loadProductsSeparatly: true, onCreditLines: true });
    await firstValueFrom(service.changeAlias('21', 'Линия', ProductTypes.CreditLine));
    // Without a kind, the lists are read first to find it, and the credit is found. Only the
    // credits are then outdated, so the last `getList` requests them a second time, and the credit
    // lines and deposits come from the cache.
    await firstValueFrom(service.changeAlias('21', 'Кредит'));
    expect(calls.filter(({ method }) => method === 'PUT').map(({ url, data }) => [url, data])).toEqual([
      ['credit_line/alias', { id: '21', alias: 'Линия' }],
      ['product/alias', { id: '21', alias: 'Кредит' }],
    ]);
    await firstValueFrom(service.getList());
    expect(['credit_line', 'credit', 'deposit'].map((end) => count(end))).toEqual([1, 2, 1]);
  });
});
