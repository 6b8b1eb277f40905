/** Where a document stands on its way through the bank. */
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
  /** The app's own: the document could not be read. */
  load_error = 'load_error',
  new = 'new',
  not_accepted = 'not_accepted',
  /** Of a salary register: some employees have their money, some lines still wait. */
  partly_end = 'partly_end',
  partly_sign = 'partly_sign',
  refused = 'refused',
  rejected = 'rejected',
  revoked = 'revoked',
  send = 'send',
  /** Signed by all who have to, but not sent. */
  sign = 'sign',
  to_accept = 'to_accept',
}

/** The document has not left for the bank: its author can still change it, sign it or throw it away. */
export function isWithAuthor(status?: DocumentStatuses): boolean {
  const { draft, for_send, imported, new: created, partly_sign, sign } = DocumentStatuses;
  return status === undefined || [created, draft, for_send, imported, partly_sign, sign].includes(status);
}

/** What a page has read: a document, or a list of them. */
interface WithStatus {
  Status?: DocumentStatuses | { Status?: DocumentStatuses };
}

/** The bank still works on the document, or on one of the list: it is followed. */
export function isAnyAtWork(answer: unknown): boolean {
  return [answer].flat().some((document) => {
    const status = (document as WithStatus | null | undefined)?.Status;
    return isAtWork(typeof status === 'object' ? status?.Status : status);
  });
}

/** The document was refused, revoked or given up. */
export function hasFailed(status?: DocumentStatuses): boolean {
  const { annulled, cancel, decline, error, not_accepted, refused, rejected, revoked } = DocumentStatuses;
  return status !== undefined && [annulled, cancel, decline, error, not_accepted, refused, rejected, revoked].includes(status);
}

/** The bank has it and may be done with it at any moment. */
export function isAtWork(status?: DocumentStatuses): boolean {
  const { accept, in_progress, send } = DocumentStatuses;
  return status !== undefined && [accept, in_progress, send].includes(status);
}

/** The user has signed it, but it can't go before others have, too: nothing is left to do for them. Who may still sign it has not. */
export function isAwaitingOthers(actions: string[] = []): boolean {
  return actions.includes('delete_sign') && !actions.some((action) => ['send', 'sign_and_send', 'sign_on_client'].includes(action));
}
