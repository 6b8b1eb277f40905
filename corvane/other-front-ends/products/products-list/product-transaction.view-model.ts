/** An entry in the history of an account: an executed operation, or a document that may still await a signature. */
export interface AccountOperation {
  /** The change of the balance. Unlike the amount of the operation it has a sign. */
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
