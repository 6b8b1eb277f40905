/*
 * Checks amounts as markup and as plain text, and the totals by currency.
 */
import { Money } from 'corvane/core/models/money';
import { amountToPrintable, amountToString, calculateBalances } from './amount.utils';

describe('amounts', () => {
  it('marks up the kopecks and the sign, and lets no server text become markup', () => {
    expect(amountToString(1234.5, 'RUB')).toBe(
      `<span>1 234</span><span class="balance_kopek">,50 </span><span class='currency rub'>₽</span>`,
    );
    expect(amountToString(5, '<img src=x>', false)).toBe('<span>5</span>&lt;img src=x&gt;');
    // Plain objects inherit `constructor`, so a lookup that took inherited names would find a
    // function here instead of no sign.
    expect(amountToString(5, 'constructor', false)).toBe('<span>5</span>constructor');
    expect(amountToString('<b>.<i>')).not.toMatch(/<[bi]>/);
  });

  // The number 1234.5 becomes "1234.50" first, and two decimals get a space after them; the text
  // "1234.5" has one decimal, which gets a zero and no space.
  it.each([
    [[1234.5, 'RUR'], '1 234,50 ₽'],
    [['1234.5', 'RUB'], '1 234,50₽'],
    [[1234.5, 'CHF', true, false], '1 234CHF'],
    [[-7, 'USD', false, true, false], '7,00 '],
    [[undefined, 'USD'], ''],
  ] as [Parameters<typeof amountToPrintable>, string][])('prints %j', (args, expected) => {
    expect(amountToPrintable(...args)).toBe(expected);
  });

  it('adds up balances by currency, both codes of the ruble together', () => {
    const list = [new Money(0.1, 'RUR'), new Money(5, 'USD'), new Money(0.2, 'RUB')];

    // 0.1 + 0.2 is 0.30000000000000004 until it is rounded.
    expect(calculateBalances(list)).toEqual([new Money(0.3, 'RUR'), new Money(5, 'USD')]);
    expect(list[0].Amount).toBe(0.1);
  });
});
