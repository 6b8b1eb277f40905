/** The month of a text such as "03.24"; undefined for any other text. */
export function parsePeriod(period?: string): Date | undefined {
  const [, month, year] = /^(\d\d)\.(\d\d)$/.exec(period ?? '') ?? [];
  return month ? new Date(2000 + Number(year), Number(month) - 1, 1) : undefined;
}
