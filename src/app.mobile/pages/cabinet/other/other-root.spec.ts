/*
 * Tests which rows the two root pages offer for a given menu, accounts and organization, and how
 * the payments page takes in a late row and opens forms. Both pages are built by hand with plain
 * objects as services, then started through ngOnInit. Their promises get time to finish through
 * settled before the captions are read. The fakes for the menu and the existing pages serve both
 * suites.
 */
import { BehaviorSubject, Observable, of, Subject, throwError } from 'rxjs';

import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { ExistingPagesService } from '../existing-pages.service';
import { pageAddresses } from '../page-addresses';
import { PaymentsRootPage } from '../payments/payments-root.page';
import { OtherRootPage } from './other-root.page';

const { CashOperations, CashOrder, ElectronicCheckbook, Payments } = VisibilityDBOMenuItems;

/**
 * Everything is visible except the listed items, so a test names just what it takes away.
 */
const menu = (hidden: VisibilityDBOMenuItems[]) => ({
  isLoaded: of(true),
  isVisible: (item: VisibilityDBOMenuItems) => !hidden.includes(item),
});
const pages = (missing: string[] = []) =>
  ({
    has: async () => true,
    filter: async <T>(entries: T[], addressOf: (entry: T) => string) => entries.filter((entry) => !missing.includes(addressOf(entry))),
  }) as Partial<ExistingPagesService>;
/**
 * A timer callback runs after the promise callbacks that are already queued and those they queue
 * in turn, so chains of resolved promises are through by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

describe('OtherRootPage', () => {
  const captions = async (hidden: VisibilityDBOMenuItems[], missing?: string[], hasAccounts = of(true)) => {
    // The order must match the constructor's parameters, as the cast hides a wrong order from the
    // type check. The router, the navigation and the modals are empty objects, because building
    // the blocks doesn't use them.
    const services = [{ userOrganization$: of({}) }, {}, {}, {}, menu(hidden), pages(missing), { hasAccounts: () => hasAccounts }];
    const page = new OtherRootPage(...(services as unknown as ConstructorParameters<typeof OtherRootPage>));
    page.ngOnInit();
    await settled();
    return page['blocks'].flatMap(({ rows }) => rows.map(({ caption }) => caption));
  };

  // The row needs cash operations together with at least one of the other two: with only
  // checkbooks hidden, (false || true) && true keeps it, while hidden cash operations give (true
  // || true) && false.
  it.each([
    ['cash orders and checkbooks', [CashOrder, ElectronicCheckbook], false],
    ['cash orders', [CashOrder], true],
    ['checkbooks', [ElectronicCheckbook], true],
    ['cash operations', [CashOperations], false],
  ])('without %s offers cash operations: %s', async (_, hidden, isShown) => {
    expect((await captions(hidden)).includes('Операции с наличными')).toBe(isShown);
  });

  it('offers a salary project once the company turns out to have accounts', async () => {
    expect(await captions([], [], of(false))).not.toContain('Зарплатный проект');
    // Both values arrive within ngOnInit; the second cancels the list begun for the first, so only
    // the one for true is shown.
    expect(await captions([], [], of(false, true))).toContain('Зарплатный проект');
  });

  it('offers only what has a page', async () => {
    const shown = await captions([], [pageAddresses.offices, pageAddresses.currencyControl]);
    expect(shown).toContain('Настройки');
    expect(shown).not.toContain('Отделения и банкоматы');
    expect(shown).not.toContain('Валютный контроль');
  });
});

describe('PaymentsRootPage', () => {
  const show = async ({
    hidden = [],
    accounts = of([{}]),
    organization = {},
    sbp = { isOffered: () => of(false) },
  }: {
    hidden?: VisibilityDBOMenuItems[];
    accounts?: Observable<object[]>;
    organization?: object;
    sbp?: object;
  }) => {
    const navigateByUrl = vi.fn();
    const change = new Subject<void>();
    const services = [
      { navigateByUrl },
      { getAccounts: () => accounts, onAccountsChange: () => change },
      menu(hidden),
      {},
      sbp,
      { userOrganization$: new BehaviorSubject(organization) },
      pages(),
    ];
    const page = new PaymentsRootPage(...(services as unknown as ConstructorParameters<typeof PaymentsRootPage>));
    page.ngOnInit();
    await settled();
    return { page, navigateByUrl, change, captions: page['rows']?.map(({ caption }) => caption) };
  };

  it.each([
    ['everything but unconnected services', {}, true],
    ['no payments that the bank hides', { hidden: [Payments] }, false],
    ['no payments without an account', { accounts: of([]) }, false],
    ['payments while nobody can say whether there are accounts', { accounts: throwError(() => 'away') }, true],
    ['no payments of a blocked company', { organization: { IsBlocked: true } }, false],
  ])('offers %s', async (_, state, canPay) => {
    const { captions } = await show(state);
    // The transfer is expected to be missing in all five cases, as sbp offers nothing by default,
    // and the enquiry to be present in all five, so only the first value depends on the case.
    expect([captions?.includes('Юрлицу'), captions?.includes('СБП-перевод'), captions?.includes('Заказать справку')]).toEqual([
      canPay,
      false,
      true,
    ]);
  });

  it('shows a row that comes late at the next visit, as the others would move under a finger', async () => {
    const answer = new Subject<boolean>();
    // The Subject holds back the answer, so the first captions are taken while it is still open.
    const { captions, page } = await show({ sbp: { wasOffered: false, isOffered: () => answer } });
    const read = () => page['rows']?.map(({ caption }) => caption);
    answer.next(true);
    await settled();
    expect(read()).toEqual(captions);
    page.ionViewWillEnter();
    expect(read()).toContain('СБП-перевод');
  });

  it('adds to the list that is open', async () => {
    const { navigateByUrl, page } = await show({});
    page.add();
    page.selectList('beneficiary');
    page.add();
    // The first call comes before any selection and must open the new counterparty; the second
    // follows the switch to beneficiaries.
    expect(navigateByUrl.mock.calls).toEqual([[pageAddresses.newContragent], [pageAddresses.newBeneficiary]]);
  });
});
