import { DocumentSignStatuses, toSignStatus } from 'corvane/document/core/document-sign-statuses';

/** A row of the history: its actions are objects. */
export interface HistoryItemForSign {
  Id: string | number;
  /** The company of the document; without one it is the active company's. */
  clientId?: string;
  SignStatus?: string | number;
  Actions?: { Action: string }[];
}

/** A claim or document: its actions are texts. */
export interface DocumentForSign {
  Id?: string | number;
  clientId?: string;
  Status?: { SignStatus?: string | number };
  Actions?: string[];
}

/** The server sends the code, the history keeps the name. */
export function isPartlySigned(status?: string | number): boolean {
  return (
    status === DocumentSignStatuses[DocumentSignStatuses.partial_signed] || toSignStatus(status) === DocumentSignStatuses.partial_signed
  );
}

/** What a user can no longer do with a partly signed document that they have signed, and what not yet with another. */
export function getOffActions(isSignedByUser: boolean): string[] {
  return isSignedByUser ? ['sign_on_client', 'sign_and_send'] : ['delete_sign'];
}
