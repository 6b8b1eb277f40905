/** The kinds of counterparties, by the bank's numbers. */
export enum ContragentTypes {
  FL = 1,
  IP = 2,
  UL = 3,
  /** Customs. */
  TAMOZH = 4,
  /** The tax authority. */
  NALOG = 5,
}
