import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTypeTitle } from 'corvane/document/kinds/document-kind';
import { filterAmount, filterItemName } from 'corvane/history/view-models/history-item-filter';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

/** The filter of the operations. */
export interface DocFilter {
  /** A part of a name, an INN or a purpose. */
  title?: string;
  period?: DateRangeModel;
  amount?: { from?: number; to?: number };
  products?: ProductBaseModel[];
  /** A type of documents. `online_statement_lines` stands for operations without a document. */
  operation?: DocumentTypes;
}

export function isDocFilterEmpty({ amount, operation, period, products, title }: DocFilter): boolean {
  return !title && !period && !amount?.from && !amount?.to && !products?.length && !operation;
}

/** True if the operation matches the filter. The period isn't checked, as the request already contains it. */
export function passesDocFilter(item: TransactionListItemViewModel, { amount, operation, products, title }: DocFilter): boolean {
  return (
    filterItemName(item, title) &&
    filterAmount(item, { AmountFrom: amount?.from, AmountTo: amount?.to }) &&
    item.filterAccId(products?.map(({ Id }) => Id)) &&
    (!operation || isOfKind(item, operation))
  );
}

/** Types with the same title count as one for the user, such as transfers to cards of persons and of companies. */
function isOfKind({ DocType = DocumentTypes.online_statement_lines }: TransactionListItemViewModel, operation: DocumentTypes): boolean {
  const title = DocumentTypeTitle[operation];
  return DocType === operation || (title !== undefined && DocumentTypeTitle[DocType] === title);
}
