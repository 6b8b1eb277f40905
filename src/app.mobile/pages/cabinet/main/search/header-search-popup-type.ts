/** The content of the search popup. */
export enum HeaderSearchPopupType {
  None = 0,
  /** A request is running. */
  Pending = 1,
  /** Popular pages, for users who haven't searched yet. */
  Popular = 2,
  /** The user's recent queries. */
  Recent = 3,
  SearchResult = 4,
  /** The text is too short. */
  ShortValue = 5,
  NotFound = 6,
}
