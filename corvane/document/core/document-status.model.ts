import { DocumentSignStatuses } from './document-sign-statuses';
import { DocumentStatuses } from './document-statuses';

/** The state of a document in the bank, and of its signatures. */
export class DocumentStatusModel {
  Status?: DocumentStatuses;
  /** The server's text for the status. */
  StatusCaption = '';
  SignStatus?: DocumentSignStatuses;
  SignStatusCaption = '';
  /** Only completed documents have a receipt. */
  Complete = false;
  /** The document needs signatures. */
  ForSign = false;
  /** The bank's reason for a refusal. */
  DeclineInfo = '';
  StatusMessage = '';
}
