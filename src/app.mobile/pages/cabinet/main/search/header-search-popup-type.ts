/** What the search popup shows. */
export enum HeaderSearchPopupType {
  None = 0,
  /** A request is running. */
  Pending = 1,
  /** Popular destinations, for whoever has not searched yet. */
  Popular = 2,
  /** The user's recent queries. */
  Recent = 3,
  SearchResult = 4,
  /** Too short a text. */
  ShortValue = 5,
  NotFound = 6,
}
