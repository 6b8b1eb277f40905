/** What can be done with cash, as the list of the offices' services codes it. */
export enum CashTransactionsTypes {
  electronicCheck = 1,
  gettingCash = 2,
  exchange = 3,
  announcement = 5,
}
