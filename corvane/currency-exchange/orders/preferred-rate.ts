import type { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** Asks whether the bank accepts an order at the client's wished rate. */
export interface PreferredRateRequest {
  docType: DocumentTypes;
  /** The current rate of the pair. */
  rate: string;
  preferredRate: string;
}
