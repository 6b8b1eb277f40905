import type { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** By these a company asks something of the bank: the registry of kinds keeps them here for the models. */
export const claimTypes = new Set<DocumentTypes | undefined>();
