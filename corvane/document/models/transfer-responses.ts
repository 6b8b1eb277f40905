/*
 * Wraps the bank's answers about a transfer's fee, its sum at an exchange rate and a conversion.
 * The constructors differ in how much they convert: the fee and the rate get a numeric Amount,
 * while the conversion keeps its values as sent.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';

type Amount = number | string;

export interface ComissionTransferDto {
  amount?: Amount;
  success?: string;
  commissionInfo?: unknown;
}

/** The bank's fee for a transfer. */
export class ComissionTransferResponse {
  Amount: number;
  Success: boolean;
  CommissionInfo?: unknown;

  constructor({ amount, success, commissionInfo }: ComissionTransferDto) {
    // A missing or unreadable sum gives NaN, which is falsy and so becomes 0.
    this.Amount = parseFloat(String(amount)) || 0;
    // The flag is expected as a text; any other value, even a boolean true, counts as no success.
    this.Success = success === 'true';
    this.CommissionInfo = commissionInfo;
  }
}

export interface RateTransferDto {
  amount?: Amount;
  payAmount?: Amount;
  currRate?: Amount;
  baseCurrencyISO?: string;
  counterCurrencyISO?: string;
}

/** The sum of a transfer in the other currency. */
export class RateTransferResponse {
  Amount: number;
  PayAmount: Amount;
  CurrRate: Amount;
  BaseCurrencyISO?: string;
  CounterCurrencyISO?: string;

  constructor({ amount, payAmount, currRate, baseCurrencyISO, counterCurrencyISO }: RateTransferDto) {
    this.Amount = parseNumber(amount);
    // Only a missing value becomes 0. A text such as '0.5' stays a text, here and in CurrRate.
    this.PayAmount = payAmount ?? 0;
    this.CurrRate = currRate ?? 0;
    this.BaseCurrencyISO = baseCurrencyISO;
    this.CounterCurrencyISO = counterCurrencyISO;
  }
}

export interface ConversionTransferDto {
  amount?: Amount;
  currency?: string;
  rate?: Amount;
  date?: string;
  scale?: Amount;
}

export class ConversionTransferResponse {
  Amount?: Amount;
  Currency?: string;
  Rate?: Amount;
  Date?: string;
  Scale?: Amount;

  constructor({ amount, currency, rate, date, scale }: ConversionTransferDto) {
    // No defaults: what the bank leaves out stays undefined, and Date remains a text.
    this.Amount = amount;
    this.Currency = currency;
    this.Rate = rate;
    this.Date = date;
    this.Scale = scale;
  }
}
