import type { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** The types of documents that are claims. Filled by the registry of kinds, and kept apart so that models can import it. */
export const claimTypes = new Set<DocumentTypes | undefined>();
