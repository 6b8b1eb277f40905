/*
 * Checks which pages a company is offered, and which it finds hidden, by building the service
 * directly with small stubs for its dependencies. Their streams emit at once where a test needs a
 * settled state, and NEVER stands for an answer that doesn't come. A stub is an empty object where
 * the tested path doesn't touch that dependency.
 */
import { BehaviorSubject, firstValueFrom, NEVER, of } from 'rxjs';

import { keepOptions } from 'corvane/core/options/keep-options.testing';
import type { DocumentKind } from 'corvane/document/kinds/document-kind';
import { cardTransferKinds } from 'corvane/payment-order/card/card-transfer.kinds';
import { paymentOrderKinds } from 'corvane/payment-order/payment-order.kinds';
import { paymentOrderCurrKinds } from 'corvane/payment-order-curr/payment-order-curr.kinds';
import { CreditModuleOptions } from 'corvane/products/credits/credit-module.options';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { getRouteToDocument } from 'src/app.mobile/custom.module/document/get-route-to-document';
import { pageAddresses } from '../page-addresses';
import { PossibleStartsService } from './possible-starts.service';

const { fasterPayments, newAccount, paymentToCompany, statement } = pageAddresses;

keepOptions(CreditModuleOptions.Instance);

it.each([
  ['with an open account', {}, [newAccount, statement, paymentToCompany, fasterPayments]],
  ['whose accounts are closed', { accounts: [{ IsClosed: true }] }, [newAccount, statement]],
  ['that the bank has blocked', { isBlocked: true }, [newAccount, statement]],
  ['without accounts', { accounts: [] }, [newAccount]],
  ['without faster payments', { hasSbp: false }, [newAccount, statement, paymentToCompany]],
  ['that waits for its first answer about faster payments', { hasSbp: undefined }, [newAccount, statement, paymentToCompany]],
  ['that had faster payments', { hasSbp: undefined, hadSbp: true }, [newAccount, statement, paymentToCompany, fasterPayments]],
  ['from which the bank hides statements', { hidden: VisibilityDBOMenuItems.Statement }, [newAccount, paymentToCompany, fasterPayments]],
])('a company %s is offered only what it can use', async (_, company, expected) => {
  // The case is spread last, so it overrides a default even with an explicit undefined: { hasSbp:
  // undefined } replaces true and makes isOffered a stream that stays silent.
  const { accounts, hadSbp, hasSbp, hidden, isBlocked } = {
    accounts: [{ IsClosed: false }],
    hadSbp: undefined,
    hasSbp: true,
    hidden: '',
    isBlocked: false,
    ...company,
  };
  // Accounts emit synchronously, so the initial 'open' gives way to the state of the case before
  // combineLatest subscribes to the other streams, and the first result already reflects it. With
  // no answer about faster payments, now or earlier, that result comes after the service's wait of
  // 1000 ms, in real time.
  const starts = new PossibleStartsService(
    { getAccounts: () => of(accounts), onAccountsChange: () => NEVER } as never,
    { isLoaded: of(true), isVisible: (item: string) => item !== hidden } as never,
    { isOffered: () => (hasSbp === undefined ? NEVER : of(hasSbp)), wasOffered: hadSbp } as never,
    { userOrganization$: new BehaviorSubject({ IsBlocked: isBlocked }) } as never,
    { filter: async (pages: string[]) => pages } as never,
  );
  // The stubbed page filter lets everything through, so only the conditions remove pages, and the
  // rest keep this order.
  const pages = [newAccount, statement, paymentToCompany, fasterPayments];
  expect(await firstValueFrom(starts.choose(pages, (page) => page))).toEqual(expected);
});

it('offers no credit while the bank takes no claims for one', async () => {
  const starts = new PossibleStartsService(
    { getAccounts: () => of([]), onAccountsChange: () => NEVER } as never,
    { isLoaded: of(true), isVisible: () => true } as never,
    {} as never,
    { userOrganization$: of({}) } as never,
    { filter: async (pages: string[]) => pages } as never,
  );
  expect(await firstValueFrom(starts.has(pageAddresses.newCredit))).toBe(true);
  // The condition is evaluated anew for each call of has, so the same service has to change its
  // answer without being rebuilt.
  CreditModuleOptions.setOptions({ enabled: false });
  expect(await firstValueFrom(starts.has(pageAddresses.newCredit))).toBe(false);
});

it('finds the form of every payment hidden when the bank hides payments from the company', async () => {
  const menu = { isLoaded: of(true), isVisible: (item: string) => item !== VisibilityDBOMenuItems.Payments };
  const starts = new PossibleStartsService({} as never, menu as never, {} as never, {} as never, {} as never);
  // Builds the address of an existing document, with '7' as a sample id. The service has to
  // recognise the payment's page as the beginning of that address.
  const isHidden = ({ type }: DocumentKind) =>
    starts.isHidden(getRouteToDocument({ DocType: type }, false, 'update', '7')?.join('/') ?? '');
  const payments = [...paymentOrderKinds, ...paymentOrderCurrKinds, ...cardTransferKinds].filter(({ formAddress }) => formAddress);
  expect(await Promise.all(payments.map(isHidden))).toEqual(payments.map(() => true));
  // The counterpart: hiding payments must not hide a document that belongs to another section.
  expect(await starts.isHidden('/cabinet/currency-control/certificate/update/7')).toBe(false);
});

it('hides no page by the menu of the former company while that of the next one is being read', async () => {
  vi.useFakeTimers();
  const menu = { isLoaded: new BehaviorSubject(false), isVisible: () => false };
  const starts = new PossibleStartsService({} as never, menu as never, {} as never, {} as never, {} as never);
  // Called after the fake clock is installed, since the service starts its wait of 3000 ms during
  // this call. The menu never reports that it is loaded, so the wait yields false, and isVisible,
  // which denies everything, isn't consulted.
  const isHidden = starts.isHidden(statement);
  await vi.runAllTimersAsync();
  vi.useRealTimers();
  expect(await isHidden).toBe(false);
});
