/** The server's codes for the kinds of a cash order that needs a paper cheque. Without a code it is a plain order. */
export enum CashOrderTypes {
  cashOrder = 0,
  /** The bank has to prepare the banknotes that the user has chosen. */
  cashOrderAndPreparation = 2,
  exchange = 3,
}
