import { round } from 'corvane/core/utils/number.utils';

/** What may stand around the digits: invisible characters, the currency's sign or name, a plus. */
const invisible = /\p{Cf}/gu;
const currency = /^(?:\+|[₽$€£¥]|[a-z]{3}\s)\s*|\s*(?:[₽$€£¥]|[a-z]{3}|р(?:уб[а-яё]*)?\.?)$/gi;
/** "1500 руб. 50 коп.", "1500-50" and "1500=", as payment orders are printed. */
const withKopecks = /^([\d\s]*\d)\s*р(?:уб[а-яё]*)?\.?,?\s*(\d\d?)\s*к(?:оп[а-яё]*)?\.?$/i;
const printed = /^([\d\s]*\d)[-–—=](\d\d)?$/;

const plain = /^(\d*)(?:[.,](\d*))?$/;
const grouped = /^(\d{1,3}(?:([\s.,'’])\d{3})(?:\2\d{3})*)(?:(?!\2)[.,](\d*))?$/;
const ambiguous = /^[1-9]\d{0,2}[.,]\d{3}$/;

/**
 * Reads a copied amount and writes it in plain digits with a comma: "1,234.56" and "1 234-56" become 1234,56. Returns undefined when the
 * text isn't an amount or is ambiguous, as "1,234" can be one thousand or a little more than one.
 */
export function readWrittenAmount(text: string, fractionSize = 2): string | undefined {
  const amount = text
    .replace(invisible, '')
    .trim()
    .replace(withKopecks, (_, rubles: string, kopecks: string) => `${rubles},${kopecks.padStart(2, '0')}`)
    .replace(printed, '$1,$2')
    .replace(currency, '')
    .replace(/\s+/g, ' ');
  if (!/\d/.test(amount) || ambiguous.test(amount)) return undefined;

  const [, whole, fraction] = plain.exec(amount) ?? grouped.exec(amount)?.filter((_, group) => group !== 2) ?? [];
  if (whole === undefined) return undefined;
  const digits = whole.replace(/\D/g, '') || '0';
  if (fraction === undefined) return digits;
  // More digits than kopecks come from a computation, so the amount is rounded.
  if (fractionSize && fraction.length > fractionSize)
    return round(Number(`${digits}.${fraction}`), fractionSize)
      .toFixed(fractionSize)
      .replace('.', ',');
  return `${digits},${fraction}`;
}
