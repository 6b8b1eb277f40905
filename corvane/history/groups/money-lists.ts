import { Money } from 'corvane/core/models/money';
import { orderBy } from 'corvane/core/utils/array.utils';
import { round } from 'corvane/core/utils/number.utils';

/** Returns a new list in which `value` is added to the sum of its currency. */
export function agergateMoneyValues(current: Money[], value: Money): Money[] {
  const index = current.findIndex((sum) => sum.isSameCurrency(value.Currency));
  if (index < 0) return [...current, value];
  const sum = current[index];
  return current.with(index, new Money(round(sum.Amount + value.Amount, 2), sum.Currency));
}

export function sumMoney(amounts: Money[], start: Money[] = []): Money[] {
  return sortCurrencies(amounts.reduce(agergateMoneyValues, start));
}

/** Rubles first, then the other currencies by their codes. */
function sortCurrencies(sums: Money[]): Money[] {
  const isForeign = ({ Currency }: Money) => !['RUB', 'RUR'].includes(Currency);
  return orderBy(sums, [
    { prop: isForeign, direction: 'abs' },
    { prop: ({ Currency }) => Currency, direction: 'abs' },
  ]);
}
