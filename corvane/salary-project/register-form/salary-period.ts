/** The month of "03.24", or nothing. */
export function parsePeriod(period?: string): Date | undefined {
  const [, month, year] = /^(\d\d)\.(\d\d)$/.exec(period ?? '') ?? [];
  return month ? new Date(2000 + Number(year), Number(month) - 1, 1) : undefined;
}
