export enum Currency {
  RUB = 'RUB',
  RUR = 'RUR',
  EUR = 'EUR',
  USD = 'USD',
}

/** An amount with its currency. */
export class Money {
  constructor(
    public Amount: number,
    public Currency: string,
  ) {}

  /** The ruble has two codes: the bank's accounts use "RUR", everybody else "RUB". */
  isSameCurrency(currency: string): boolean {
    return this.Currency === currency || (isRuble(this.Currency) && isRuble(currency));
  }
}

/** The code under which currencies are compared: "RUB" for both codes of the ruble. */
export function unifyRuble(currency: string): string {
  return isRuble(currency) ? Currency.RUB : currency;
}

/** Accepts both codes of the ruble. */
export function isRuble(currency?: string): boolean {
  return currency === Currency.RUB || currency === Currency.RUR;
}
