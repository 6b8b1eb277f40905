/** What happens to the money at the end of a deposit's term. */
export enum DepositProgEndSelfTypes {
  Account,
  Card,
  Renew,
  Unknown,
}

/** The server's text for the return to an account. Other values have no text. */
export const DepositProgEndSelfTypeAccount = 'ACCOUNT';
export const DepositProgEndSelfTypeCard = 'CARD';
export const DepositProgEndSelfTypeRenew = 'RENEW';
