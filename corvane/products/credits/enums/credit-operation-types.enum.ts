/** What a payment of a credit is for, by the bank's codes. */
export enum CreditOperationTypes {
  Principal = 1,
  Interest = 2,
  /** Of an overdraft. */
  Comission = 3,
  Other = 4,
}
