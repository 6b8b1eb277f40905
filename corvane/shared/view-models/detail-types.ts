/** The kind of data in a row of details. `Money` is 0, so compare with the members instead of checking whether the kind is set. */
export enum DetailTypes {
  Money = 0,
  PlainText = 1,
  Table = 2,
  Template = 3,
  AccountNumber = 4,
}
