/**
 * What happened to a form's document. Notices depend on this, not on the button: the bank may refuse to take a signed document
 * (`not_sent`), and after a cancel nothing is left (`cancelled`). A document that others still have to sign is `signed`, also if it
 * was to be sent. Without an answer from the bank the outcome is `unknown`, which must not be called a failure.
 */
export type DocumentOutcome = 'saved' | 'signed' | 'sent' | 'not_sent' | 'unknown' | 'cancelled';

const documentTexts: Record<DocumentOutcome, string> = {
  saved: 'Документ сохранен.',
  signed: 'Документ успешно подписан.',
  sent: 'Документ отправлен в банк.',
  not_sent: 'Документ подписан, но не отправлен в банк.',
  unknown: 'Документ подписан. Банк не ответил, получил ли он его: проверьте статус.',
  cancelled: 'Документ не подписан.',
};

const claimTexts: Record<DocumentOutcome, string> = {
  saved: 'Заявка сохранена.',
  signed: 'Заявка успешно подписана.',
  sent: 'Заявка отправлена в банк.',
  not_sent: 'Заявка подписана, но не отправлена в банк.',
  unknown: 'Заявка подписана. Банк не ответил, получил ли он её: проверьте статус.',
  cancelled: 'Заявка не подписана.',
};

export function describeOutcome(outcome: DocumentOutcome, isClaim = false): string {
  return (isClaim ? claimTexts : documentTexts)[outcome];
}

/** The text for a signed document that can't be sent until others have signed it. */
export function describeAwaitingOthers(isClaim = false): string {
  return isClaim
    ? 'Заявка успешно подписана и ожидает наложения необходимого количества подписей для отправки в Банк.'
    : 'Документ успешно подписан и ожидает остальных подписей для отправки в Банк.';
}

/** The text for a document that was saved but not signed, because the user had left the page. */
export function describeLeftUnsigned(isClaim = false): string {
  return isClaim
    ? 'Заявка сохранена, но не подписана. Подпишите её в истории, чтобы она ушла в банк.'
    : 'Документ сохранен, но не подписан. Подпишите его в истории, чтобы он ушёл в банк.';
}

/** The text for a document that was to be sent. `signed` means here that others still have to sign it. */
export function describeSending(outcome: DocumentOutcome, isClaim = false): string {
  return outcome === 'signed' ? describeAwaitingOthers(isClaim) : describeOutcome(outcome, isClaim);
}

/** The text for a signed document whose signer has no right to send it. */
export function describeBarred(isClaim = false): string {
  return isClaim
    ? 'Заявка успешно подписана. Недостаточно прав для отправки документа в Банк.'
    : 'Документ успешно подписан. Недостаточно прав для отправки документа в Банк.';
}
