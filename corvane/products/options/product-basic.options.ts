import { flagOr } from 'corvane/core/options/option-kinds';

export interface IProductBasicOptions {
  hideCurrencyAccounts?: boolean;
}

export class ProductBasicOptions {
  /** The account list keeps only accounts in roubles. */
  HideCurrencyAccounts = false;

  setOptions(options?: IProductBasicOptions | null): void {
    this.HideCurrencyAccounts = flagOr(this.HideCurrencyAccounts, options?.hideCurrencyAccounts);
  }
}
