/** The server's codes of the parts of a payment. */
export enum CreditOperationTypes {
  Principal = 1,
  Interest = 2,
  /** The commission of an overdraft. */
  Comission = 3,
  Other = 4,
}
