import { DocumentOutcome } from 'corvane/document/form/document-outcome';

/** What the user reads when the form of a payment has done its work. */
export const paymentNotices: Record<Exclude<DocumentOutcome, 'cancelled'>, string> = {
  saved: 'Платеж сохранен для дальнейшего подписания.',
  signed: 'Платеж подписан для дальнейшей отправки в банк.',
  sent: 'Платеж подписан и отправлен в банк.',
  not_sent: 'Документ успешно подписан.',
};
