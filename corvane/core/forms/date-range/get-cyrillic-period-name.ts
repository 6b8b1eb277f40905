const names: Record<string, string> = {
  today: 'Сегодня',
  yesterday: 'Вчера',
  week: 'Неделя',
  month: 'Месяц',
  quarter: 'Квартал',
  halfYear: 'Полгода',
  year: 'Год',
};

/** The name of a kind of period; a kind without one keeps its own. */
export function getCyrillicPeriodName(type: string): string {
  return names[type] ?? type;
}
