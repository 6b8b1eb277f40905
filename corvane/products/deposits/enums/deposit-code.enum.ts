/** The deposit programmes, in the order in which the bank lists them. */
export enum DepositCode {
  /** Opened online. */
  Online = 'ONLINE',
  /** May be closed early. */
  EarlyTermination = 'EARLY',
  EarlyTerminationExtended = 'EARLY_EXT',
  Replenishable = 'REFILL',
  ManagedBalance = 'MANAGED',
  PersonalOffer = 'PERSONAL',
}
