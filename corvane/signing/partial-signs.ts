import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentSignStatuses, toSignStatus } from 'corvane/document/core/document-sign-statuses';

/** A row of the history, whose actions are objects. */
export interface HistoryItemForSign {
  Id: string | number;
  /** The company of the document; the active one if missing. */
  clientId?: string;
  SignStatus?: string | number;
  Actions?: { Action: string }[];
}

/** A claim or document, whose actions are texts. */
export interface DocumentForSign {
  Id?: string | number;
  clientId?: string;
  Status?: { SignStatus?: string | number };
  Actions?: string[];
}

/** The server sends a code, while the history holds the name. */
export function isPartlySigned(status?: string | number): boolean {
  return (
    status === DocumentSignStatuses[DocumentSignStatuses.partial_signed] || toSignStatus(status) === DocumentSignStatuses.partial_signed
  );
}

/** The actions on a partly signed document that don't apply to the user: signing if they have signed, otherwise removing a signature. */
export function getOffActions(isSignedByUser: boolean): string[] {
  return isSignedByUser ? [DocumentActions.sign_on_client, DocumentActions.sign_and_send] : [DocumentActions.delete_sign];
}
