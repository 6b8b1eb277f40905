export enum CacheTypes {
  None = 0,
  /** Needs no authorisation: dictionaries and the bank's catalogues. */
  Public = 1,
  /** The user's private data, kept apart for each company and forgotten at log-out. */
  Personal = 2,
}
