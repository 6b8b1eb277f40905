import { getDateLanguage } from './date-names';
import { getCountForms } from './string.utils';

const units = {
  day: { ru: ['день', 'дня', 'дней'], en: ['day', 'days'] },
  month: { ru: ['месяц', 'месяца', 'месяцев'], en: ['month', 'months'] },
  payment: { ru: ['платёж', 'платежа', 'платежей'], en: ['payment', 'payments'] },
} as const;

export type CountUnit = keyof typeof units;

/**
 * A count with its unit, such as "21 день", in the language of the interface. A text that contains a number can't be looked up in the
 * dictionary.
 */
export function countUnits(count: number, unit: CountUnit): string {
  const { en, ru } = units[unit];
  return `${count} ${getDateLanguage() === 'en' ? en[count === 1 ? 0 : 1] : getCountForms(count, ru)}`;
}
