/*
 * Checks the texts of the pipes for names and rates by calling `transform` directly, without an
 * Angular test module.
 */
import { DepositGroupNamePipe, DepositRatePipe } from './deposit.pipes';

it.each([
  ['Депозит "Онлайн" в юанях', '«Онлайн» в юанях'],
  ['Вклад', 'Вклад'],
  [undefined, ''],
])('the deposit %s is called %s among deposits', (name, shown) => {
  expect(new DepositGroupNamePipe().transform(name)).toBe(shown);
});

// Whitespace is removed before comparing, since a locale may put a space before the percent sign.
it('a rate has one or two decimals, or as many as are asked for', () => {
  const rate = new DepositRatePipe();
  expect([rate.transform('15.125'), rate.transform(14), rate.transform(7.5, 3, 3)].map((text) => text.replace(/\s/g, ''))).toEqual([
    '15,13%',
    '14,0%',
    '7,500%',
  ]);
});
