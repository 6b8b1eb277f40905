import { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** The orders to buy, to sell and to convert currency. */
export const exchangeTypes = [DocumentTypes.doc_currbuy, DocumentTypes.doc_currsell, DocumentTypes.doc_platpor_conv] as const;

export type ExchangeType = (typeof exchangeTypes)[number];

/** The bank's codes for the directions in a request for the commission. */
export const commissionTypes: Record<ExchangeType, string> = { doc_currbuy: '1', doc_currsell: '2', doc_platpor_conv: '3' };
