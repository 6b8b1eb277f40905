import { Money } from 'corvane/core/models/money';
import { DocumentStatusModel } from 'corvane/document/core/document-status.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { CharTypes } from 'corvane/history/data/char-types.enum';
import { getDirection } from 'corvane/history/data/document-direction';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

/** The data of a document that its revocation shows. It comes from the history's view of a payment, or from a cash order. */
export interface RevokedDocument {
  Status?: DocumentStatuses | DocumentStatusModel;
  StatusCaption?: string;
  MoneyAmount?: Money;
  FromAccountShort?: string;
  AccNumber?: string;
  FullName?: string;
  Description?: string;
  /** The amount of a cash order, which is always in rubles. */
  orderAmount?: number;
  orderDate?: Date;
}

/** Works for all kinds of documents, as their common fields have the same names. The amount is that of the history: outgoing money has a minus. */
export function toRevokedDocument(
  document: DocumentBaseModel &
    Partial<Omit<RevokedDocument, 'Status'>> & { Amount?: number; CurrCodeIso?: string; IssueDate?: Date | null },
  account?: Pick<ProductBaseModel, 'Currency' | 'Number'>,
): RevokedDocument {
  const { AccNumber = account?.Number, Amount, CurrCodeIso = account?.Currency ?? '', Description, FullName, IssueDate, Status } = document;
  // Only cash orders have a day of issue. Those for a paper cheque or an exchange have their amount in the common field.
  const { orderAmount = IssueDate ? Amount : undefined, orderDate = IssueDate ?? undefined } = document;
  const isOutgoing = !document.IsOrder && getDirection(document.DocType) === CharTypes.Debet;
  return {
    Status,
    StatusCaption: Status.StatusCaption,
    MoneyAmount: Amount ? new Money(isOutgoing ? -Amount : Amount, CurrCodeIso) : undefined,
    FromAccountShort: AccNumber && `Счёт *${AccNumber.slice(-4)}`,
    AccNumber,
    FullName,
    Description,
    orderAmount,
    orderDate,
  };
}
