import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

/** What an entry of the history reads of a statement line. */
export interface StatementLine {
  Id?: DocumentId;
  Amount?: number;
  Currency?: string;
  Details?: string;
  DocDate?: Date;
  DocNumber?: string;
}

/** One operation: a document, the line of the statement that it became, or both, with the product that they belong to. */
export class TransactionItemModel {
  constructor(
    readonly Document?: DocumentBaseModel | null,
    readonly Transaction?: StatementLine | null,
    readonly Product?: ProductBaseModel | null,
    readonly ProductCorr?: ProductBaseModel | null,
  ) {}
}
