/*
 * Prepares a tranche claim for the history list, adding the bank's comment to the common
 * transaction data.
 */
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';

const { cancel, error } = DocumentStatuses;

/** A claim for a tranche in the history. A rejected one shows the bank's reason. */
export class CreditTrancheHistoryItemViewModel extends TransactionListItemViewModel {
  readonly StatusMessage: string;
  readonly ShowBankComment: boolean;

  constructor(claim: DocumentBaseModel) {
    super(new TransactionItemModel(claim));
    const { Status, StatusMessage } = claim.Status;
    // The code may be missing, so it is checked first. Other statuses drop their message, and a
    // rejection with an empty message shows no comment either.
    this.StatusMessage = Status && [cancel, error].includes(Status) ? StatusMessage : '';
    this.ShowBankComment = Boolean(this.StatusMessage);
  }
}
