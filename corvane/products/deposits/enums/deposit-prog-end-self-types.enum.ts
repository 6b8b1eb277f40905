/** What happens to a deposit's money at the end of its term. */
export enum DepositProgEndSelfTypes {
  Account,
  Card,
  Renew,
  Unknown,
}

/** The same on the wire; what is unknown has no word there. */
export const DepositProgEndSelfTypeAccount = 'ACCOUNT';
export const DepositProgEndSelfTypeCard = 'CARD';
export const DepositProgEndSelfTypeRenew = 'RENEW';
