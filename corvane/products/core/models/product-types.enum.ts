/** The kinds of products. */
export enum ProductTypes {
  Account = 1,
  Card = 2,
  Credit = 3,
  Deposit = 4,
  CreditLine = 5,
}
