import { Money } from 'corvane/core/models/money';
import { CURRENCY_SIGN_OPTIONS } from 'corvane/core/utils/currency-signs';
import { Constants } from './constants';
import { escapeHtml } from './html.utils';
import { groupDigits, round } from './number.utils';

type Amount = number | string | null | undefined;

/** An amount as markup, with smaller kopecks and the currency's sign. No amount gives no text. */
export function amountToString(amount: Amount, currency?: string, showFractions = true, showCurrency = true): string {
  const parts = splitAmount(amount);
  if (!parts) return '';

  const integer = `<span>${escapeHtml(parts.integer)}</span>`;
  const fraction = showFractions ? `<span class="balance_kopek">,${escapeHtml(parts.fraction)}</span>` : '';
  const sign = showCurrency ? (currencyToString(currency) ?? escapeHtml(currency)) : '';
  return integer + fraction + sign;
}

/** An amount as plain text, for print, titles and messages. */
export function amountToPrintable(amount: Amount, currency?: string, showSign = true, showFractions = true, showCurrency = true): string {
  const parts = splitAmount(!showSign && typeof amount === 'number' ? Math.abs(amount) : amount);
  if (!parts) return '';

  const fraction = showFractions ? `,${parts.fraction}` : '';
  const sign = showCurrency && currency ? (Constants.PrintableCurrencySign[currency] ?? currency) : '';
  return parts.integer + fraction + sign;
}

/** The markup of a currency's sign, if the currency has one. */
export function currencyToString(currency?: string): string | undefined {
  const { Templates } = CURRENCY_SIGN_OPTIONS;
  return currency && Object.hasOwn(Templates, currency) ? Templates[currency] : undefined;
}

/** Totals by currency; both codes of the ruble make one total, under the code that came first. */
export function calculateBalances(list: Money[]): Money[] {
  const totals: Money[] = [];
  for (const { Amount, Currency } of list) {
    const total = totals.find((money) => money.isSameCurrency(Currency));
    if (total) total.Amount = round(total.Amount + Amount, 2);
    else totals.push(new Money(Amount, Currency));
  }
  return totals;
}

function splitAmount(amount: Amount): { integer: string; fraction: string } | undefined {
  if (amount === null || amount === undefined || amount === '' || Number.isNaN(amount)) return undefined;

  const [integer, fraction = ''] = (typeof amount === 'number' ? round(amount, 2).toFixed(2) : amount).split('.');
  const digits = fraction || '00';
  return { integer: groupDigits(integer || '0'), fraction: digits.length === 1 ? `${digits}0` : `${digits} ` };
}
