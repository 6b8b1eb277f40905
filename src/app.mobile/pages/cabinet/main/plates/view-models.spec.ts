/*
 * Checks what the view models of the plates take over from the product models: nested overdrafts,
 * and sums and rates of credit lines.
 */
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { CreditLinePlateItemViewModel } from './credit-line-plate-item.view-model';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';

describe('the plates of the main page', () => {
  it('contain the overdrafts of an account, but overdrafts contain none', () => {
    const account = new AccountModel({ id: 1 });
    account.Overdrafts = [new CreditModel({ id: 2 }), new CreditModel({ id: 3 })];
    const { Overdrafts } = new ProductPlateItemViewModel(account);
    // Nesting stops after one level, so a plate inside a plate has an empty list of its own.
    expect(Overdrafts.map(({ Id, Overdrafts: own }) => [Id, own])).toEqual([
      ['2', []],
      ['3', []],
    ]);
  });

  // Sums may come as text, as a number or not at all. They are rounded to two decimals, so 99.999
  // becomes 100, and a missing sum becomes 0.
  it.each([
    ['0', 0],
    [undefined, 0],
    ['99.999', 100],
    ['1234.567', 1234.57],
    [150, 150],
  ])('read %s of a credit line as %d', (sum, expected) => {
    const line = new CreditLinePlateItemViewModel(new CreditLineModel({ unusedLimit: sum, percent: '12.5 %' }));
    expect([line.UnusedLimit, line.FormattedInterestRate]).toEqual([expected, '12.5 %']);
  });
});
