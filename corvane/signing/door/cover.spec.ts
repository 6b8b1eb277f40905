/*
 * Checks whether accounts can pay for a document before it goes out. `take` receives the prices of
 * one document and returns a reason for refusal, or undefined after setting the money aside. What
 * one call takes is gone for the next, so each table row builds its own `Cover`.
 */
import dayjs from 'dayjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { Cover, Price } from './cover';

/**
 * Counted from the bank's day, which may differ from the day on the machine that runs the test.
 */
const tomorrow = dayjs(getBankToday()).add(1, 'day').toDate();
const account = (id: string, balance: string, more: object = {}) =>
  new AccountModel({ id, number: `4070281000000000000${id}`, currency: 'RUB', balance, ...more } as never);
/**
 * Skips the constructor, so a credit needs only the fields that a test names.
 */
const credit = (fields: Partial<Record<keyof CreditModel, unknown>>) =>
  Object.assign(Object.create(CreditModel.prototype), fields) as CreditModel;

describe('what the accounts can pay', () => {
  const cover = () =>
    new Cover(
      [account('1', '5000'), account('2', '100'), account('3', '9000', { status: 'block' })],
      [
        credit({
          IsOverdraftCorporate: true,
          RepaymentAccountNumber: '40702810000000000002',
          CreditInformation: { CreditCurrentLimit: 500 },
        }),
        credit({ CreditInformation: { ContractNum: 'К-1', CreditCurrentLimit: 2000 } }),
      ],
    );

  // Account 1 is named once by id and once by number, and both draw on the same 5000. The
  // overdraft adds 500 to the 100 of account 2, which makes 600 the limit. A credit pays the
  // amount but not the fee: 100 still fits the account's own balance, 101 doesn't. Prices for a
  // later day and for an unknown account aren't refused.
  it.each<[string, Price[], RegExp | undefined]>([
    ['all that is there', [{ account: '1', amount: 5000 }], undefined],
    ['a sum without its fee', [{ account: '1', amount: 5000, fee: 32 }], /не хватает денег на комиссию 32/],
    ['too much', [{ account: '1', amount: 5000.01 }], /Недостаточно средств/],
    [
      'together too much',
      [
        { account: '1', amount: 3000 },
        { account: '40702810000000000001', amount: 2000.01 },
      ],
      /Недостаточно средств/,
    ],
    ['from a blocked account', [{ account: '3', amount: 1 }], /заблокирован/],
    ['with the overdraft', [{ account: '2', amount: 600, hasOverdraft: true }], undefined],
    ['beyond the overdraft', [{ account: '2', amount: 600.01, hasOverdraft: true }], /Недостаточно средств/],
    ['out of a credit', [{ account: '2', amount: 2000, credit: 'К-1', fee: 100 }], undefined],
    ['beyond a credit', [{ account: '2', amount: 2000.01, credit: 'К-1' }], /осталось по кредиту/],
    ['out of a credit, without the fee', [{ account: '2', amount: 2000, credit: 'К-1', fee: 101 }], /комиссию/],
    ['on a later day', [{ account: '1', amount: 9000, day: tomorrow }], undefined],
    ['from an account that only the bank knows', [{ account: '77', amount: 9000 }], undefined],
  ])('%s', (_, prices, refusal) => {
    const reason = cover().take(prices);
    if (refusal) expect(reason).toMatch(refusal);
    else expect(reason).toBeUndefined();
  });

  // The first price would fit, but the blocked account refuses the document as a whole. The 4000
  // must then be free again, or the following 5000 would fail.
  it('leaves the money of a refused document to the next one', () => {
    const accounts = cover();
    expect(
      accounts.take([
        { account: '1', amount: 4000 },
        { account: '3', amount: 1 },
      ]),
    ).toBeDefined();
    expect(accounts.take([{ account: '1', amount: 5000 }])).toBeUndefined();
    // The accepted document has used up the balance, so even 1 is too much.
    expect(accounts.take([{ account: '1', amount: 1 }])).toBeDefined();
  });
});
