import { Currency, Money } from 'corvane/core/models/money';
import { calculateBalances } from 'corvane/core/utils/amount.utils';
import { AccountModel } from 'corvane/products/core/models/account.model';

/** What the company has, by currency. The bank's accounts say "RUR"; the total is in "RUB", as everywhere else. */
export function getAccountTotals(accounts: AccountModel[]): Money[] {
  return calculateBalances(accounts.map(({ Balance, Currency: code }) => new Money(Balance, code === Currency.RUR ? Currency.RUB : code)));
}
