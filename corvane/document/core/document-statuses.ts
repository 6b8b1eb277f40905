import { DocumentActions } from 'corvane/document/core/document-actions.enum';

/** The state of a document on its way through the bank. */
export enum DocumentStatuses {
  accept = 'accept',
  annulled = 'annulled',
  authorization_code = 'authorization_code',
  awaiting_payment = 'awaiting_payment',
  cancel = 'cancel',
  card_released = 'card_released',
  decline = 'decline',
  deffered = 'deffered',
  delete = 'delete',
  draft = 'draft',
  end = 'end',
  error = 'error',
  filling_send = 'filling_send',
  for_cancel = 'for_cancel',
  for_send = 'for_send',
  imported = 'imported',
  in_progress = 'in_progress',
  /** Not from the server: the document could not be read. */
  load_error = 'load_error',
  new = 'new',
  not_accepted = 'not_accepted',
  /** Only for salary registers: some employees have been paid, others not yet. */
  partly_end = 'partly_end',
  partly_sign = 'partly_sign',
  refused = 'refused',
  rejected = 'rejected',
  revoked = 'revoked',
  send = 'send',
  /** All signatures are there, but the document hasn't been sent. */
  sign = 'sign',
  to_accept = 'to_accept',
}

/** The document hasn't been sent to the bank: it can still be changed, signed or deleted. */
export function isWithAuthor(status?: DocumentStatuses): boolean {
  const { draft, for_send, imported, new: created, partly_sign, sign } = DocumentStatuses;
  return status === undefined || [created, draft, for_send, imported, partly_sign, sign].includes(status);
}

/** The shape of an answer that a page has read, or of an item in it. */
interface WithStatus {
  Status?: DocumentStatuses | { Status?: DocumentStatuses };
  /** In records that are shown as the bank sends them. */
  status?: string;
}

/** True while the bank works on the document, or on any document of a list; pages then keep asking for the state. */
export function isAnyAtWork(answer: unknown): boolean {
  return [answer].flat().some((document) => {
    const { status, Status = status as DocumentStatuses | undefined } = (document ?? {}) as WithStatus;
    return isAtWork(typeof Status === 'object' ? Status?.Status : Status);
  });
}

/** The document was refused, revoked, deleted or given up. */
export function hasFailed(status?: DocumentStatuses): boolean {
  const { annulled, cancel, decline, delete: deleted, error, not_accepted, refused, rejected, revoked } = DocumentStatuses;
  return status !== undefined && [annulled, cancel, decline, deleted, error, not_accepted, refused, rejected, revoked].includes(status);
}

/** The bank has the document and may finish its work on it at any moment. */
export function isAtWork(status?: DocumentStatuses): boolean {
  const { accept, awaiting_payment, deffered, in_progress, send } = DocumentStatuses;
  return status !== undefined && [accept, awaiting_payment, deffered, in_progress, send].includes(status);
}

/** The user has signed the document, but others still have to: the user can't do more. Not true for those who can still sign it. */
export function isAwaitingOthers(actions: string[] = []): boolean {
  const { delete_sign, send, sign_and_send, sign_on_client } = DocumentActions;
  return actions.includes(delete_sign) && ![send, sign_and_send, sign_on_client].some((action) => actions.includes(action));
}
