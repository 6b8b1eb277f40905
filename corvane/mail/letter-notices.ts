import type { DocumentOutcome } from 'corvane/document/form/document-outcome';

/** The notices after actions on a letter. */
export const letterNotices: Partial<Record<DocumentOutcome, string>> = {
  saved: 'Сообщение создано для дальнейшего подписания и отправки.',
  signed: 'Сообщение успешно подписано и ожидает наложения необходимого количества подписей для отправки в Банк.',
  sent: 'Сообщение отправлено в Банк.',
};
