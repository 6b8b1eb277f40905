/** An entry of an account's history: an operation that is done, or a document that may still wait for a signature. */
export interface AccountOperation {
  /** What the line has changed the balance by: its amount has no sign. */
  Transaction?: { DeltaBalance: number };
  Document?: { Amount: number; Status?: { ForSign?: boolean } };
}

export interface AccountOperations {
  Items: AccountOperation[];
  DateRange: { From: Date };
}

/** The operations of an account in a period. */
export class ProductTransactionViewModel {
  constructor(protected readonly _history: AccountOperations) {}
}
