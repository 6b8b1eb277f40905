/** What a company may pay to the cards of persons. */
export const payoutTypes: Record<string, string> = {
  salary: 'Заработная плата',
  travel: 'Командировочные расходы',
  report: 'Деньги под отчёт',
  contract: 'Оплата по договорам с физическими лицами',
  refund: 'Возврат покупателям',
};

/** The bank's codes as the user reads them; what a company has added stands as it is. */
export function describePayouts(types?: string): string[] {
  return (types ?? '')
    .split(';')
    .filter(Boolean)
    .map((type) => payoutTypes[type] ?? type);
}
