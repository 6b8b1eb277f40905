/** What a row of a detail or success view holds. Money is 0: compare with the members, never test the kind for being set. */
export enum DetailTypes {
  Money = 0,
  PlainText = 1,
  Table = 2,
  Template = 3,
  AccountNumber = 4,
}
