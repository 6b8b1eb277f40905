import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { describeOutcome, DocumentOutcome } from 'corvane/document/form/document-outcome';

/** What the user reads when the form of a payment has done its work. */
export const paymentNotices: Record<Exclude<DocumentOutcome, 'cancelled'>, string> = {
  saved: 'Платеж сохранен для дальнейшего подписания.',
  signed: 'Платеж подписан для дальнейшей отправки в банк.',
  sent: 'Платеж подписан и отправлен в банк.',
  not_sent: 'Документ успешно подписан.',
  unknown: describeOutcome('unknown'),
};

/** The same for a form that also hands payments over to those who sign. */
export function getPaymentNotice(outcome: DocumentOutcome, action: string): string | undefined {
  if (outcome === 'cancelled') return undefined;
  return outcome === 'saved' && action === DocumentActions.send_to_signing
    ? 'Платеж сохранен и отправлен на подпись.'
    : paymentNotices[outcome];
}
