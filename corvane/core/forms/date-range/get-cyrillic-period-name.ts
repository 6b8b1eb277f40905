const names: Record<string, string> = {
  today: 'Сегодня',
  yesterday: 'Вчера',
  week: 'Неделя',
  month: 'Месяц',
  quarter: 'Квартал',
  halfYear: 'Полгода',
  year: 'Год',
};

/** The Russian name of a kind of period; an unknown kind comes back as it is. */
export function getCyrillicPeriodName(type: string): string {
  return names[type] ?? type;
}
