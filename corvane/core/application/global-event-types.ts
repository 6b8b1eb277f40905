/**
 * The kinds by which GlobalEventService picks events for a listener.
 */
export enum GlobalEventTypes {
  Unauthorization,
  Authorization,
  PinAuthorized,
  LoadProducts,
  ChangeHistory,
  DepositClaims,
  Leaving,
}
