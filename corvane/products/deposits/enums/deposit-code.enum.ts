/** The deposit programmes, in the order in which the bank lists them. */
export enum DepositCode {
  /** A deposit that is opened online. */
  Online = 'ONLINE',
  /** A deposit that can be closed early. */
  EarlyTermination = 'EARLY',
  EarlyTerminationExtended = 'EARLY_EXT',
  Replenishable = 'REFILL',
  ManagedBalance = 'MANAGED',
  PersonalOffer = 'PERSONAL',
}
