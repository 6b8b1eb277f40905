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

  /** The ruble has two codes: the bank's accounts say "RUR", everybody else "RUB". */
  isSameCurrency(currency: string): boolean {
    return this.Currency === currency || (isRuble(this.Currency) && isRuble(currency));
  }
}

/** By either of its codes. */
export function isRuble(currency?: string): boolean {
  return currency === Currency.RUB || currency === Currency.RUR;
}
