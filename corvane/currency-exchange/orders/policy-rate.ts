/*
 * Converts the answer about a policy's exchange into a model whose amounts and rate are numbers,
 * whether they came as numbers or strings. The other fields are copied as they are and may be
 * undefined.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';

export interface CurrencyRateFromPolicyDto {
  sellCurrency?: string;
  buyCurrency?: string;
  clientName?: string;
  orderValidity?: string;
  amountCurrency?: string;
  amount?: number | string;
  calculatedAmount?: number | string;
  exchangeRate?: number | string;
  isDirect?: boolean | string;
}

/** The exchange that a life insurance policy determines. Currencies are letter codes. */
export class CurrencyRateFromPolicyModel {
  PolicyNumber: string;
  SellCurrency?: string;
  BuyCurrency?: string;
  ClientName?: string;
  OrderValidity?: string;
  /** The currency of `Amount`; `CalculatedAmount` is that of the other side. */
  AmountCurrency?: string;
  Amount: number;
  /**
   * If USD is sold for RUB and `AmountCurrency` is USD, this is the ruble amount.
   */
  CalculatedAmount: number;
  ExchangeRate: number;

  constructor(dto: CurrencyRateFromPolicyDto, policyNumber: string) {
    // Passed in by the caller, as the DTO has no policy number.
    this.PolicyNumber = policyNumber;
    this.SellCurrency = dto.sellCurrency;
    this.BuyCurrency = dto.buyCurrency;
    this.ClientName = dto.clientName;
    this.OrderValidity = dto.orderValidity;
    this.AmountCurrency = dto.amountCurrency;
    this.Amount = parseNumber(dto.amount);
    this.CalculatedAmount = parseNumber(dto.calculatedAmount);
    this.ExchangeRate = parseNumber(dto.exchangeRate);
  }
}
