/** The codes for operations with cash in the list of the offices' services. */
export enum CashTransactionsTypes {
  electronicCheck = 1,
  gettingCash = 2,
  exchange = 3,
  announcement = 5,
}
