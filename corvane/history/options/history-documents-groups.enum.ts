/** Groups of documents that the history's filter offers beside single types, by the codes of the bank's reference book. */
export enum HistoryDocumentsGroups {
  Payments = '1',
  /** Claims. */
  Orders = '2',
  Crypto = 'crypto',
  /** Faster payments between companies, both ways. */
  SbpB2b = 'all_sbp_transfers_b2b',
}
