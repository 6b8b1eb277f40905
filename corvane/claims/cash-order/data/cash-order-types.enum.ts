/** The kinds of a paper cash order, by the server's codes. One without a kind is an order by cheque alone. */
export enum CashOrderTypes {
  cashOrder = 0,
  /** The bank prepares the banknotes that were asked for. */
  cashOrderAndPreparation = 2,
  exchange = 3,
}
