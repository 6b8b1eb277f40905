/** The interface languages whose date words the library knows. */
export type DateLanguage = 'ru' | 'en';

type Titles = Record<DateLanguage, string>;

/** Monday first. */
export const ShorDayName = ['пн', 'вт', 'ср', 'чт', 'пт', 'сб', 'вс'];

/** Month names as they follow a day number. */
export const MonthNamesTest: Titles[] = [
  { ru: 'Января', en: 'January' },
  { ru: 'Февраля', en: 'February' },
  { ru: 'Марта', en: 'March' },
  { ru: 'Апреля', en: 'April' },
  { ru: 'Мая', en: 'May' },
  { ru: 'Июня', en: 'June' },
  { ru: 'Июля', en: 'July' },
  { ru: 'Августа', en: 'August' },
  { ru: 'Сентября', en: 'September' },
  { ru: 'Октября', en: 'October' },
  { ru: 'Ноября', en: 'November' },
  { ru: 'Декабря', en: 'December' },
];

export const MonthNames = MonthNamesTest.map(({ ru }) => ru);

/** Month names without a day number. */
export const MonthNamesInfinite = [
  'Январь',
  'Февраль',
  'Март',
  'Апрель',
  'Май',
  'Июнь',
  'Июль',
  'Август',
  'Сентябрь',
  'Октябрь',
  'Ноябрь',
  'Декабрь',
];

/** The full name of a month, 0 being January. */
export function getMonthAliasFull(month: number): string {
  return MonthNamesInfinite[month] ?? '';
}

/** The days that are named by a word, such as "today". */
export const DateAliasTest: { condition: (date: Date) => boolean; title: Titles }[] = [
  { condition: (date) => isDaysAgo(date, 0), title: { ru: 'Сегодня', en: 'Today' } },
  { condition: (date) => isDaysAgo(date, 1), title: { ru: 'вчера', en: 'yesterday' } },
];

export const DateAlias = DateAliasTest.map(({ condition, title }) => ({ condition, title: title.ru }));

/** The language that the user chose; Russian until there is a choice. */
export function getDateLanguage(): DateLanguage {
  return localStorage.getItem('lang') === 'en' ? 'en' : 'ru';
}

function isDaysAgo(date: Date, days: number): boolean {
  const day = new Date();
  day.setDate(day.getDate() - days);
  return date.toDateString() === day.toDateString();
}
