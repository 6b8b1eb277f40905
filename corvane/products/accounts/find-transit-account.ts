import { AccountModel } from 'corvane/products/core/models/account.model';

/** The account through which the money of a currency account comes: it carries that account's number. */
export function findTransitAccount(accounts: AccountModel[], accountNumber: string): AccountModel | undefined {
  return accounts.find(({ ContractId, Number: transitNumber }) => ContractId === accountNumber && transitNumber !== accountNumber);
}
