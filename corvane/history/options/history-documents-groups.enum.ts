/** Groups of documents that can be chosen in the history's filter in addition to single types; the codes are from the bank's dictionary. */
export enum HistoryDocumentsGroups {
  Payments = '1',
  /** Claims. */
  Orders = '2',
  Crypto = 'crypto',
  /** Incoming and outgoing faster payments between companies. */
  SbpB2b = 'all_sbp_transfers_b2b',
}
