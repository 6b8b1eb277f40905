/*
 * Keeps one flag, off by default, whose current value is the fallback when the settings are
 * applied.
 */
import { flagOr } from 'corvane/core/options/option-kinds';

export interface IProductBasicOptions {
  hideCurrencyAccounts?: boolean;
}

export class ProductBasicOptions {
  /** Account lists contain only rouble accounts. */
  HideCurrencyAccounts = false;

  setOptions(options?: IProductBasicOptions | null): void {
    this.HideCurrencyAccounts = flagOr(this.HideCurrencyAccounts, options?.hideCurrencyAccounts);
  }
}
