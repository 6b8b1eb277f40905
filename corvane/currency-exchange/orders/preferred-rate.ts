import type { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** Asks whether the bank takes an order at the rate that the client wants. */
export interface PreferredRateRequest {
  docType: DocumentTypes;
  /** The pair's rate now. */
  rate: string;
  preferredRate: string;
}
