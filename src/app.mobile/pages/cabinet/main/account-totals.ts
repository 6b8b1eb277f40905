import { Money, unifyRuble } from 'corvane/core/models/money';
import { calculateBalances } from 'corvane/core/utils/amount.utils';
import { AccountModel } from 'corvane/products/core/models/account.model';

/** The company's money by currency. The accounts use the code "RUR", the totals "RUB", like the rest of the app. */
export function getAccountTotals(accounts: AccountModel[]): Money[] {
  return calculateBalances(accounts.map(({ Balance, Currency }) => new Money(Balance, unifyRuble(Currency))));
}
