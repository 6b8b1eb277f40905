/*
 * Wraps a stored order for display, adding the account's name and a short caption derived from its
 * signing state.
 */
import { DocumentCashOrderModel } from 'corvane/claims/cash-order/data/document-cash-order.model';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

/** A stored order with the company's own name for the account. */
export class CashOrderInfoViewModel {
  readonly AccName: string;

  constructor(
    readonly SourceModel: DocumentCashOrderModel,
    account?: Pick<ProductBaseModel, 'Alias'>,
  ) {
    // Empty text when the account is unknown or has no name of its own.
    this.AccName = account?.Alias ?? '';
  }

  get IsForSign(): boolean {
    const { Complete, ForSign } = this.SourceModel.Status;
    return !Complete && ForSign;
  }

  get StatusCaption(): string {
    const { SignStatus, SignStatusCaption } = this.SourceModel.Status;
    // Tested first, so an order that is complete or not meant for signing never shows a signing
    // caption. Of the rest, one without signatures counts as saved, and others show the bank's
    // caption in lower case.
    if (!this.IsForSign) return 'отправлена в банк';
    return SignStatus === DocumentSignStatuses.not_signed ? 'сохранена' : SignStatusCaption.toLowerCase();
  }
}
