import { formatDateTostring } from 'corvane/core/utils/date-format.utils';

export interface LetterAnswer {
  caption: string;
  /** The letter is a question about a payment: answers to those have their own type and text. */
  isClarification: boolean;
}

const clarifications: [question: string, answer: string][] = [
  ['запрос об уточнении реквизитов отправленного вами платежа', 'Ответ на запрос об уточнении реквизитов'],
  ['запрос mt199', 'Ответ на запрос MT199'],
  ['запрос mt195', 'Ответ на запрос MT195'],
];

/** The subject of the answer to a letter with this subject. */
export function formMessageCaptionAnswer(caption?: string | null): LetterAnswer {
  if (!caption) return { caption: '', isClarification: false };
  // The bank writes "MT" in Cyrillic, too.
  const question = caption.replaceAll('"', '').toLowerCase().replace('мт1', 'mt1');
  const known = clarifications.find(([text]) => text === question);
  return known ? { caption: known[1], isClarification: true } : { caption: `RE: ${caption}`, isClarification: false };
}

export function describeClarification(askedAt?: Date): string {
  return [
    'Добрый день!',
    `На ваш запрос от ${formatDateTostring(askedAt)} сообщаем,`,
    'что по платежному поручению № от дд.мм.гггг на сумму руб.',
  ].join('\n');
}
