/** What a detail row holds. */
export enum HistoryItemDetailTypes {
  /** An amount with its currency. */
  Money = 1,
  PlainText,
  Phone,
  /** Rows of its own. */
  Table,
  /** The value is still on its way. */
  Loader,
  Files,
  /** Lines of cells. */
  RowTable,
  AccountNumber,
  List,
}
