import { DocumentSignStatuses } from './document-sign-statuses';
import { DocumentStatuses } from './document-statuses';

/** Where a document stands: its way through the bank, and its signatures. */
export class DocumentStatusModel {
  Status?: DocumentStatuses;
  /** The server's own words. */
  StatusCaption = '';
  SignStatus?: DocumentSignStatuses;
  SignStatusCaption = '';
  /** Only completed documents have a receipt. */
  Complete = false;
  /** Signatures are awaited. */
  ForSign = false;
  /** Why the bank refused. */
  DeclineInfo = '';
  StatusMessage = '';
}
