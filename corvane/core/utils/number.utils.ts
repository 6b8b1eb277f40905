/** Reads what a user typed or a server sent: "1 234,56" is 1234.56, and what is no number is 0. */
export function parseNumber(value: unknown): number {
  if (typeof value === 'number') return value;
  if (typeof value !== 'string') return 0;

  const number = parseFloat(value.replace(',', '.').replace(/\s/g, ''));
  return Number.isFinite(number) ? number : 0;
}

/** Rounds half upward. A negative precision rounds to tens, hundreds and so on. Of a text only the whole number at its beginning counts. */
export function round(value: number | string, precision = 0): number {
  const number = typeof value === 'number' ? value : parseInt(value, 10);
  return shiftPoint(Math.round(shiftPoint(number, precision)), -precision) + 0; // never -0
}

/** "1 234 567,89", as the bank writes numbers with fractions. */
export function numberSeparator(value: unknown, showFractions = true): string {
  const [integer, fraction] = round(parseNumber(value), 2).toFixed(2).split('.');
  return showFractions ? `${groupDigits(integer)},${fraction}` : groupDigits(integer);
}

/** "18,5%" */
export function toPercent(rate?: number | string | null): string {
  return `${String(rate ?? 0).replace('.', ',')}%`;
}

/** Puts a blank between groups of three digits, counted from the right. */
export function groupDigits(integer: string): string {
  return integer.replace(/\B(?=(\d{3})+(?!\d))/g, ' ');
}

/** Puts non-breaking spaces into the sums of a text, so that none is split between two lines. */
export function keepSumsWhole(text: string): string {
  return text.replace(/(\d) (?=\d{3}(?!\d)|\p{Sc}|руб|[A-Z]{3}(?![A-Za-z]))/gu, '$1\u00a0');
}

/** Moves the decimal point in the written number, as multiplying would give 100.49999999999999 for 1.005 × 100. */
function shiftPoint(value: number, places: number): number {
  const [digits, exponent = '0'] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}
