/*
 * Checks how the block of product plates on the main page reads, groups, hides and refreshes
 * accounts, credits and deposits. The create helper builds the component by hand around stub
 * services, starts it and hands the stubs back, so a test decides through arrays or streams what
 * is answered and when. Arrays are answered synchronously, which lets a test look at the state
 * right after create, while the counts of documents come on a later timer. Tests that move the
 * clock switch to fake timers before they call create, so that the timers of the component are set
 * on the fake clock.
 */
import { NgZone } from '@angular/core';
import { delay, Observable, of, Subject, throwError } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { tellFactsChange } from 'corvane/core/storage/changes';
import { HistoryListService } from 'corvane/history/history-list.service';
import { HistoryService } from 'corvane/history/history.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { ApprovedCreditService } from 'src/app.mobile/pages/cabinet/products/credits/approved-credit.service';
import { ExistingPagesService } from '../../existing-pages.service';
import { ProductPlatesItemsComponent } from './product-plates-items.component';

/**
 * Ids and numbers run together from 1: two currencies give ids 1 and 2 with numbers N1 and N2.
 * Each balance is 10.10, so a sum tells how many accounts went into it.
 */
const accounts = (...currencies: string[]) =>
  currencies.map((currency, index) => new AccountModel({ id: index + 1, number: `N${index + 1}`, currency, balance: '10.10', type: 0 }));

/** Creates the block with a bank that answers with these products. A stream can be given in place of an answer. */
function create(kinds: Record<string, unknown[] | Observable<unknown>> = {}, documentsForSign: Record<string, number> = {}) {
  const changes = new Subject<void>();
  const documents = new Subject<void>();
  const showError = vi.fn();
  // A kind that is not given is answered with an empty list. A stream is passed on untouched, so
  // it can stay silent, emit later or fail.
  const read = (kind: string) => () => (Array.isArray(kinds[kind] ?? []) ? of(kinds[kind] ?? []) : kinds[kind]);
  const service = {
    getAccounts: vi.fn(read('accounts')),
    getDeposits: read('deposits'),
    getCredits: read('credits'),
    getCreditLines: read('creditLines'),
    setProductsData: () => of(null),
    onProductChange: () => changes,
    getAccountCardIndex: () => of(null),
    getAccountStays: () => of([]),
    isOffered: () => true,
    changeBalancesVisibility: vi.fn((_numbers: string[], _hidden: boolean): Observable<unknown[]> => of([])),
    changeAccountVisibility: vi.fn((): Observable<unknown> => of({})),
    updateProduct: vi.fn(),
  };
  // Even a delay of zero moves the answer to a timer, so no count can arrive while create is still
  // running. The answer is the same whichever accounts are asked about.
  const countForSignByAccount = vi.fn((_accounts: AccountModel[]) => of(new Map(Object.entries(documentsForSign))).pipe(delay(0)));
  const getCreditPaymentSchedule = vi.fn((_id: string) => of({}));
  const plates = new ProductPlatesItemsComponent(
    service as unknown as ProductService,
    { onDocumentListChange: () => documents } as unknown as HistoryService,
    { getCreditPaymentSchedule, getCreditPaymentScheduleCorporate: () => of([]) } as unknown as CreditService,
    { showError } as unknown as IModalService,
    { getApprovedCreditInfo: () => of([]) } as unknown as ApprovedCreditService,
    {} as never,
    { has: async () => false } as unknown as ExistingPagesService,
    new NgZone({}),
    { countForSignByAccount } as unknown as HistoryListService,
  );
  // Angular runs no lifecycle hooks for an instance made with new, so the reading has to be
  // started here.
  plates.ngOnInit();
  // This timer is set after the ones already waiting, so counts requested earlier have arrived
  // when it resolves.
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  // Gives one list of ids per request, so a test can compare how accounts are grouped as well as
  // the order of the requests.
  const asked = () => countForSignByAccount.mock.calls.map(([list]) => list.map(({ Id }) => Number(Id)));
  return { plates, service, showError, changes, documents, settle, asked, getCreditPaymentSchedule };
}

const numbers = (plates: ProductPlatesItemsComponent) => plates['shownAccounts'].map(({ Id }) => Number(Id));

describe('ProductPlatesItemsComponent', () => {
  // RUB is chosen even when it comes last, otherwise the first currency is, and RUR counts as RUB.
  // The collapsed list holds at most two accounts. In each row the boundary is the place of the
  // last collapsed account in the whole list: in the first row that is account 3, so 3, although
  // four accounts match.
  it.each([
    [['RUB', 'USD', 'RUR', 'RUB', 'RUB'], 'RUB', 3, [1, 3], [1, 3, 4, 5]],
    [['USD', 'EUR', 'RUB'], 'RUB', 3, [3], [3]],
    [['USD', 'EUR'], 'USD', 1, [1], [1]],
    [[], undefined, 0, [], []],
  ])('of accounts in %j shows those in %s', (currencies, currency, boundary, collapsed, expanded) => {
    const { plates } = create({ accounts: accounts(...currencies) });
    expect([plates.selectedCurrencyMoney?.Currency, plates.countOfAccountsWithSelectedCurrency]).toEqual([currency, boundary]);
    expect(numbers(plates)).toEqual(collapsed);
    plates.switchAccountsList();
    expect(numbers(plates)).toEqual(expanded);
  });

  it('begins with a currency that has accounts to show', () => {
    const list = accounts('RUB', 'USD');
    // With its only account hidden, RUB loses the preference that the table above gives it, and
    // the choice passes to USD.
    list[0].hiddenByClient = 'true';
    const { plates } = create({ accounts: list });
    expect([plates.selectedCurrencyMoney?.Currency, numbers(plates)]).toEqual(['USD', [2]]);
  });

  it('counts hidden accounts as money, but lists them apart; trading accounts and closed products stay out of sight', () => {
    const list = accounts('RUB', 'RUR', 'RUB', 'RUB');
    list[1].hiddenByClient = 'true';
    list[2].Type = '20';
    list[3].Status = 'close';
    const deposits = [new DepositModel({ id: 9, status: 'close' }), new DepositModel({ id: 10, hiddenByClient: 'true' })];
    const { plates } = create({ accounts: list, deposits });
    expect(numbers(plates)).toEqual([1]);
    // 30.3 is three balances of 10.10, so one of the four accounts is left out of the sum, though
    // only one account is listed.
    expect(plates.selectedCurrencyMoney).toMatchObject({ Amount: 30.3, Currency: 'RUB' });
    // Hidden accounts and hidden deposits share this list. Ids given as numbers come back as
    // strings.
    expect(plates.HiddenByClientAccounts.map(({ Id }) => Id)).toEqual(['2', '10']);
    expect(plates.OtherProducts.AssortedProducts).toEqual([]);
  });

  it('shows each kind as it comes, and an overdraft only with its account', () => {
    // Emits nothing until next is called, so the credits and the failed deposits are handled while
    // the accounts are still awaited.
    const slow = new Subject<AccountModel[]>();
    const overdraft = new CreditModel({ id: 7, productCode: 'overdraft', creditInformation: { repaymentAccount: 'N1' } });
    overdraft.IsOverdraftCorporate = true;
    const failing = throwError(() => 'away');
    const { plates } = create({ accounts: slow, credits: [overdraft, new CreditModel({ id: 8 })], deposits: failing });
    // Until its account is there, the overdraft is listed beside credit 8, which makes two. The
    // failed kind is noted by name and doesn't hold up the others.
    expect([plates.loading, plates.OtherProducts.Products.length, [...plates['failedKinds']]]).toEqual([true, 2, ['deposits']]);
    slow.next(accounts('RUB'));
    // Account N1 takes the overdraft over, so the total falls from 2 to 1. The stream has not
    // completed: its first answer is enough to end the loading.
    expect([plates.loading, plates.otherProductsTotal]).toEqual([false, 1]);
    expect(plates['shownAccounts'][0].Overdrafts.map(({ Id }) => Id)).toEqual(['7']);

    const [conversion] = accounts('RUB');
    conversion.Type = '20';
    // An account of type 20 gets no plate, so its overdraft has to stay among the other products
    // or the user would not see it at all.
    expect(create({ accounts: [conversion], credits: [overdraft] }).plates.OtherProducts.Products.map(({ Id }) => Id)).toEqual(['7']);
  });

  it('counts the documents that wait for a signature for the drawn accounts, and again only while the page is on the screen', async () => {
    vi.useFakeTimers();
    const { asked, plates } = create({ accounts: accounts(...new Array(9).fill('RUB')) }, { 2: 2 });
    const change = () => {
      tellFactsChange();
      vi.advanceTimersByTime(200);
    };
    // The history takes longer than the products.
    vi.advanceTimersByTime(0);
    // Only the two accounts of the collapsed list are asked about. Account 1 is missing from the
    // answer and gets 0.
    expect([asked(), plates['shownAccounts'].map(({ NotSignedCount }) => NotSignedCount)]).toEqual([[[1, 2]], [0, 2]]);
    plates.switchAccountsList();
    // Opening the list asked about 3 and 4, and the limit of 8 adds 5 to 8. Accounts already
    // counted are not asked about again, and the ninth is beyond the limit.
    plates['countForSign'](8);
    expect(asked().slice(1)).toEqual([
      [3, 4],
      [5, 6, 7, 8],
    ]);
    plates.switchAccountsList();
    change();
    // The page has not been entered yet, so the change adds nothing to the three earlier requests.
    expect(asked()).toHaveLength(3);
    plates.enter();
    change();
    plates.leave();
    change();
    expect(asked().slice(3)).toEqual([
      [1, 2],
      [1, 2],
    ]);
    vi.useRealTimers();
  });

  it('reads the next payments and the documents for plates that are opened later', async () => {
    // The collapsed list shows accounts 1 and 2, which have no overdrafts. Accounts 3, 4 and 5
    // each appear through a different step: opening the list, choosing USD and showing the hidden
    // products.
    const list = accounts('RUB', 'RUB', 'RUB', 'USD', 'RUB');
    const overdrafts = [3, 4, 5].map((id) => new CreditModel({ id, creditInformation: { repaymentAccount: `N${id}` } }));
    for (const overdraft of overdrafts) overdraft.IsOverdraftCorporate = true;
    const credit = new CreditModel({ id: 8, hiddenByClient: 'true' });
    list[4].hiddenByClient = 'true';
    const { getCreditPaymentSchedule, plates, settle } = create({ accounts: list, credits: [...overdrafts, credit] }, { 5: 2 });
    const scheduled = () => getCreditPaymentSchedule.mock.calls.flat();
    expect([scheduled(), credit.NextPayment]).toEqual([[], undefined]);
    plates.switchAccountsList();
    plates.selectCurrency(plates.Accounts.BalanceAmountSums.find(({ Currency }) => Currency === 'USD')!);
    expect(scheduled()).toEqual(['3', '4']);
    plates.toggleHiddenProducts();
    // The count for account 5 is requested only when the hidden products open, and its answer
    // needs a timer.
    await settle();
    expect(scheduled()).toEqual(['3', '4', '5']);
    // Credit 8 gets its next payment without a call to getCreditPaymentSchedule, which is why its
    // id is absent from the list above.
    expect([plates.HiddenByClientAccounts[0].NotSignedCount, credit.NextPayment?.IsFormed]).toEqual([2, true]);
  });

  it('shows the accounts once nothing makes them grow any more, and leaves out what takes too long', async () => {
    const credits = new Subject<CreditModel[]>();
    const { plates, settle } = create({ accounts: accounts('RUB'), credits });
    await settle();
    // The counts have arrived by now, so the silent credits alone keep the accounts waiting.
    expect(plates.isGathering).toBe(true);
    credits.next([]);
    expect(plates.isGathering).toBe(false);

    vi.useFakeTimers();
    const slow = create({ accounts: accounts('RUB'), credits });
    // The wait is cut off after more than 2400 and at most 2500 milliseconds, even though the
    // credits have not answered.
    vi.advanceTimersByTime(2400);
    expect(slow.plates.isGathering).toBe(true);
    vi.advanceTimersByTime(100);
    expect(slow.plates.isGathering).toBe(false);
    vi.useRealTimers();
    // Credits may still appear between the accounts and the blocks below them.
    const held = () => [slow.plates.isReading, ...slow.plates['shownAccounts'][0].HeldBack];
    expect(held()).toEqual([true, 'credits', 'payments']);
    credits.next([]);
    // The late credits end the reading, but what the account holds back is released only by
    // showDetails.
    expect(held()).toEqual([false, 'credits', 'payments']);
    slow.plates.showDetails();
    expect(held()).toEqual([false]);
  });

  it('reads again once after a burst of changes', () => {
    vi.useFakeTimers();
    const { changes, documents, service } = create({ accounts: accounts('RUB') });
    changes.next();
    vi.advanceTimersByTime(60);
    documents.next();
    // Both streams share one pause of 100 milliseconds, counted from the latest signal. The second
    // one comes at 60, so the reading is due at 160 and not at 100; this stops at 159.
    vi.advanceTimersByTime(99);
    expect(service.getAccounts).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(1);
    expect(service.getAccounts).toHaveBeenCalledTimes(2);
    vi.useRealTimers();
  });

  it('hides all balances unless one is hidden, and says once that some requests have failed', () => {
    const list = accounts('RUB', 'USD', 'EUR');
    const { plates, service, showError } = create({ accounts: list });
    // Two errors in one answer must lead to a single message.
    service.changeBalancesVisibility.mockReturnValueOnce(of(['away', 'away']));
    plates.hideBalances();
    expect(service.changeBalancesVisibility.mock.calls).toEqual([[['N1', 'N2', 'N3'], true]]);
    expect([plates.hiddingLoader, plates.hasAccountWithHidden, list.every(({ amountHiddenByClient }) => amountHiddenByClient)]).toEqual([
      false,
      true,
      true,
    ]);
    expect([showError.mock.calls.length, service.updateProduct.mock.calls.length]).toEqual([1, 0]);

    // Two of the three balances are still hidden, and that is enough for the next call to reveal
    // all of them.
    list[0].amountHiddenByClient = false;
    plates.hideBalances();
    expect([plates.hasAccountWithHidden, list.some(({ amountHiddenByClient }) => amountHiddenByClient)]).toEqual([false, false]);
  });

  it.each<[string, ProductBaseModel, string]>([
    ['an account by its number', new AccountModel({ number: '407', formattedNumber: '40 7' }), '407'],
    ['a credit line by its formatted number', new CreditLineModel({ number: '407', formattedNumber: '40 7' }), '40 7'],
  ])('names %s when it hides it, and has the list read anew even after a failure', (_, product, number) => {
    const { plates, service, showError } = create();
    service.changeAccountVisibility.mockReturnValue(throwError(() => 'away'));
    plates.swipedPlate = 'row';
    plates.hide(product, true, 'row');
    expect(service.changeAccountVisibility).toHaveBeenCalledWith(number, true);
    // The failure must not skip this step, nor the closing of the swiped row.
    expect(service.updateProduct).toHaveBeenCalledWith(product.ProductType);
    expect([showError.mock.calls.length, plates.swipedPlate]).toEqual([1, undefined]);
  });
});
