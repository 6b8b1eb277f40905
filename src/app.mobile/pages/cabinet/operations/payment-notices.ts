import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { describeOutcome, DocumentOutcome } from 'corvane/document/form/document-outcome';

/** The notice for each outcome of a payment's form. */
export const paymentNotices: Record<Exclude<DocumentOutcome, 'cancelled'>, string> = {
  saved: 'Платеж сохранен для дальнейшего подписания.',
  signed: 'Платеж подписан для дальнейшей отправки в банк.',
  sent: 'Платеж подписан и отправлен в банк.',
  not_sent: 'Документ успешно подписан. Банк его ещё не получил.',
  unknown: describeOutcome('unknown'),
};

/** The same notices for a form that can also send a payment to others for signing. */
export function getPaymentNotice(outcome: DocumentOutcome, action: string): string | undefined {
  if (outcome === 'cancelled') return undefined;
  return outcome === 'saved' && action === DocumentActions.send_to_signing
    ? 'Платеж сохранен и отправлен на подпись.'
    : paymentNotices[outcome];
}
