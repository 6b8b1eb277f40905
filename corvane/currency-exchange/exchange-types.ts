import { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** The orders to buy, to sell and to convert currency. */
export const exchangeTypes = [DocumentTypes.doc_currbuy, DocumentTypes.doc_currsell, DocumentTypes.doc_platpor_conv] as const;

export type ExchangeType = (typeof exchangeTypes)[number];
