import { Money } from 'corvane/core/models/money';
import { DocumentStatusModel } from 'corvane/document/core/document-status.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

/** What the revocation shows of a document: the history's view of a payment, or a cash order itself. */
export interface RevokedDocument {
  Status?: DocumentStatuses | DocumentStatusModel;
  StatusCaption?: string;
  MoneyAmount?: Money;
  FromAccountShort?: string;
  AccNumber?: string;
  FullName?: string;
  Description?: string;
  /** Of a cash order, always in roubles. */
  orderAmount?: number;
  orderDate?: Date;
}

/** The kinds of documents name what they have in common alike; an amount has the currency of the account that pays. */
export function toRevokedDocument(
  document: DocumentBaseModel & Partial<Omit<RevokedDocument, 'Status'>> & { Amount?: number },
  account?: Pick<ProductBaseModel, 'Currency' | 'Number'>,
): RevokedDocument {
  const { AccNumber = account?.Number, Amount, Description, FullName, Status, orderAmount, orderDate } = document;
  return {
    Status,
    StatusCaption: Status.StatusCaption,
    MoneyAmount: Amount ? new Money(Amount, account?.Currency ?? '') : undefined,
    FromAccountShort: AccNumber && `Счёт *${AccNumber.slice(-4)}`,
    AccNumber,
    FullName,
    Description,
    orderAmount,
    orderDate,
  };
}
