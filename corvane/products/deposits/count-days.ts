import { getDateLanguage } from 'corvane/core/utils/date-names';
import { getCountForms } from 'corvane/core/utils/string.utils';

/** "21 день", in the language of the interface: a whole text with a number in it has no translation. */
export function countDays(count: number): string {
  const word = getDateLanguage() === 'en' ? (count === 1 ? 'day' : 'days') : getCountForms(count, ['день', 'дня', 'дней']);
  return `${count} ${word}`;
}
