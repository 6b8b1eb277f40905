/** The kinds of payments to the cards of individuals. */
export const payoutTypes: Record<string, string> = {
  salary: 'Заработная плата',
  travel: 'Командировочные расходы',
  report: 'Деньги под отчёт',
  contract: 'Оплата по договорам с физическими лицами',
  refund: 'Возврат покупателям',
};

/** The names of the selected kinds. A kind that the company has added itself is returned unchanged. */
export function describePayouts(types?: string): string[] {
  return (types ?? '')
    .split(';')
    .filter(Boolean)
    .map((type) => payoutTypes[type] ?? type);
}
