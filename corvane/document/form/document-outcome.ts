/**
 * What has become of a form's document. Notices follow it, never the button pressed: the bank may refuse the sending of what
 * has been signed (`not_sent`), and who gives up leaves nothing behind (`cancelled`). What others still have to sign is
 * `signed`, also when it was to be sent. Without any answer the bank may have it or not (`unknown`): nobody calls that a failure.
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

/** The text for what has been signed, but waits for others before it can go. */
export function describeAwaitingOthers(isClaim = false): string {
  return isClaim
    ? 'Заявка успешно подписана и ожидает наложения необходимого количества подписей для отправки в Банк.'
    : 'Документ успешно подписан и ожидает остальных подписей для отправки в Банк.';
}

/** The text for what was saved to be signed, when its user had gone elsewhere by then: no signature's sheet opens over another page. */
export function describeLeftUnsigned(isClaim = false): string {
  return isClaim
    ? 'Заявка сохранена, но не подписана. Подпишите её в истории, чтобы она ушла в банк.'
    : 'Документ сохранен, но не подписан. Подпишите его в истории, чтобы он ушёл в банк.';
}

/** What has become of a document that was to be sent: one that is only signed waits for others. */
export function describeSending(outcome: DocumentOutcome, isClaim = false): string {
  return outcome === 'signed' ? describeAwaitingOthers(isClaim) : describeOutcome(outcome, isClaim);
}

/** The text for what is signed, but whose signer may not send. */
export function describeBarred(isClaim = false): string {
  return isClaim
    ? 'Заявка успешно подписана. Недостаточно прав для отправки документа в Банк.'
    : 'Документ успешно подписан. Недостаточно прав для отправки документа в Банк.';
}
