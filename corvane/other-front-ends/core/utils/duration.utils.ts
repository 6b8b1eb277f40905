import { getCountForms } from 'corvane/core/utils/string.utils';

const oneDay = 24 * 60 * 60 * 1000;
const remains = ['Остался', 'Осталось', 'Осталось'] as const; // untranslated

/** How long it is from start to end, with the verb that agrees: "Остался", "1 день". A month counts 31 days here. */
export function formatDaysToYears(start: Date, end: Date): { Title: string; Time: string } {
  const days = Math.floor((end.getTime() - start.getTime()) / oneDay);
  const months = Math.floor(days / 31);
  const years = Math.floor(months / 12);
  if (!years) return { Title: getCountForms(days, remains), Time: inDays(days) };

  return {
    Title: getCountForms(years, remains),
    Time: `${inYears(years)} ${inMonths(months - 12 * years)} ${inDays(days - 31 * months)}`,
  };
}

/** "1 год 2 месяца", "2 года", "5 месяцев". */
export function formatMonthsToYearsName(months: number): string {
  const years = Math.floor(months / 12);
  const rest = months - 12 * years;
  if (!years) return inMonths(months);
  return rest ? `${inYears(years)} ${inMonths(rest)}` : inYears(years);
}

const inDays = (count: number) => `${count} ${getCountForms(count, ['день', 'дня', 'дней'])}`;
const inMonths = (count: number) => `${count} ${getCountForms(count, ['месяц', 'месяца', 'месяцев'])}`;
const inYears = (count: number) => `${count} ${getCountForms(count, ['год', 'года', 'лет'])}`;
