import type { CurrencyPairDto } from 'corvane/currency-exchange/rates/currency-pair-rate.model';
import type { ExchangeRatePrimeItemDto } from 'corvane/currency-exchange/rates/currency-pair-rate-prime.model';
import { convertAmount } from 'corvane/currency-exchange/rates/convert-amount';
import { cbRates } from './cb-rates';

/** The bank's margin on each side of a deal. */
const margin = 0.009;

/** The pairs with which the bank deals; rates are for one unit of the first currency. The most common pairs come first. */
const pairs: [string, string][] = [
  ['USD', 'RUB'],
  ['CNY', 'RUB'],
  ['EUR', 'RUB'],
  ['JPY', 'RUB'],
  ['EUR', 'USD'],
  ['USD', 'CNY'],
  ['EUR', 'CNY'],
];

export const currencyNumbers: Partial<Record<string, string>> = { RUB: '810', USD: '840', CNY: '156', EUR: '978', JPY: '392' };

/** The ISO code of a currency for its number in a document. */
export function findCurrency(code?: string): string | undefined {
  if (code === '643') return 'RUB';
  return Object.keys(currencyNumbers).find((currency) => currencyNumbers[currency] === code);
}

export interface Price {
  price: number;
  /** True if the price is for one unit of the currency that the client buys, false for the one they sell. */
  isDirect: boolean;
}

/** The currencies of a deal. */
export interface Sides {
  sold?: string;
  bought?: string;
}

/** The middle rate, which changes a little every minute. */
function getMiddle(base: string, counter: string, now = Date.now()): number {
  const minute = Math.floor(now / 60_000);
  const drift = 1 + Math.sin(minute / 7 + base.charCodeAt(0)) * 0.002;
  return (cbRates[base]! / cbRates[counter]!) * drift;
}

const toRate = (value: number) => Number(value.toFixed(4));

/** The rates at which a client sells and buys one unit of the pair's first currency. */
function quotePair(base: string, counter: string): { sells: number; buys: number } {
  const middle = getMiddle(base, counter);
  return { sells: toRate(middle * (1 - margin)), buys: toRate(middle * (1 + margin)) };
}

/** Undefined if the bank doesn't deal in this pair. */
export function getPrice(sold: string, bought: string): Price | undefined {
  const pair = pairs.find((one) => [sold, bought].every((currency) => one.includes(currency)));
  if (!pair || sold === bought) return undefined;
  const isDirect = pair[0] === bought;
  const { buys, sells } = quotePair(...pair);
  return { price: isDirect ? buys : sells, isDirect };
}

/** Calculates the other side of a deal from the given one, both in hundredths. */
export function convert(
  { price, isDirect }: Price,
  { creditCents, debitCents }: { debitCents?: number; creditCents?: number },
  { bought, sold }: Sides,
): { debitCents: number; creditCents: number } {
  const exchange = (cents: number, isMultiplied: boolean, currency?: string) =>
    Math.round(convertAmount(cents / 100, price, isMultiplied, currency) * 100);
  if (debitCents !== undefined) return { debitCents, creditCents: exchange(debitCents, !isDirect, bought) };
  return { creditCents: creditCents!, debitCents: exchange(creditCents!, isDirect, sold) };
}

export function listFirmRates(): ExchangeRatePrimeItemDto[] {
  return pairs.map(([baseCurr, contCurr], index) => {
    const { buys, sells } = quotePair(baseCurr, contCurr);
    const isWithRuble = contCurr === 'RUB';
    return { baseCurr, contCurr, currBid: buys.toFixed(4), currAsk: sells.toFixed(4), cbAvailable: isWithRuble, priority: index + 1 };
  });
}

/** The rates at the bank's offices, with a separate entry for each direction. */
export function listCounterRates(): CurrencyPairDto[] {
  return pairs
    .filter(([, counter]) => counter === 'RUB')
    .flatMap(([base]) => {
      const { buys, sells } = quotePair(base, 'RUB');
      const [ruble, foreign] = [currencyNumbers['RUB']!, currencyNumbers[base]!];
      return [
        { curBase: ruble, curValue: foreign, course: buys.toFixed(4) },
        { curBase: foreign, curValue: ruble, course: sells.toFixed(4) },
      ];
    });
}

/** Converts an amount to rubles, for limits and fees. */
export function toRubles(currency: string, cents: number): number {
  return Math.round(cents * (cbRates[currency] ?? 0));
}

export function fromRubles(currency: string, cents: number): number {
  return Math.round(cents / (cbRates[currency] ?? 1));
}
