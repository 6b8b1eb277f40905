/** The kinds of values in a row of details. */
export enum HistoryItemDetailTypes {
  /** An amount with its currency. */
  Money = 1,
  PlainText,
  Phone,
  /** A table of such rows. */
  Table,
  /** The value is still being loaded. */
  Loader,
  Files,
  /** A table of plain cells. */
  RowTable,
  AccountNumber,
  List,
}
