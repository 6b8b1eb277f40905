import { AccountModel } from 'corvane/products/core/models/account.model';

/** Finds the transit account of a currency account: its `ContractId` is the number of the currency account. */
export function findTransitAccount(accounts: AccountModel[], accountNumber: string): AccountModel | undefined {
  return accounts.find(({ ContractId, Number: transitNumber }) => ContractId === accountNumber && transitNumber !== accountNumber);
}
