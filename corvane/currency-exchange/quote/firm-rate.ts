import { isSet } from 'corvane/products/core/models/product.dto';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentModules } from 'corvane/document/core/document-modules.enum';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** What the bank has to know to name a firm rate. Currencies go by their letters. */
export interface FirmRateRequest {
  docModule: DocumentModules;
  docType: DocumentTypes;
  /** "0" when the proceeds stay in the bank. */
  type: string;
  accId?: DocumentId;
  buyCurrency: string;
  sellCurrency: string;
  transactionDate: 'TOD';
  amount: number;
  amountCurrency: string;
}

export interface FirmRateDto {
  rateId?: string;
  price?: number | string;
  rate?: number | string;
  amount?: number | string;
  isDirect?: boolean | string;
  /** In seconds from `sendTime` on, in Moscow's time without a zone. */
  activeTime?: number | string;
  sendTime?: string;
  /** What is left of them when the answer leaves the bank. */
  correctedActiveTime?: number | string;
  isError?: boolean | string;
  message?: string;
}

/** The bank's answer: a rate that holds for some seconds, or its reason for none. Without data nobody has answered. */
export class CurrencyRatePrimeCorporateModel {
  /** The order names the rate by it. */
  RateId?: string;
  Price?: number;
  Rate?: number;
  /** What the other side comes to. */
  Amount?: number;
  /** The price of one unit of what is bought, not of what is sold. */
  IsDirect = false;
  PrimeActiveTime?: number;
  PrimeSendTime?: string;
  CorrectedActiveTime = 0;
  IsError = false;
  Message = '';

  constructor(dto?: FirmRateDto | null) {
    if (!dto) return;
    this.RateId = dto.rateId;
    this.Price = parseNumber(dto.price) || undefined;
    this.Rate = parseNumber(dto.rate) || this.Price;
    this.Amount = parseNumber(dto.amount);
    this.IsDirect = isSet(dto.isDirect);
    this.PrimeActiveTime = parseNumber(dto.activeTime);
    this.PrimeSendTime = dto.sendTime;
    this.CorrectedActiveTime = parseNumber(dto.correctedActiveTime);
    this.IsError = isSet(dto.isError);
    this.Message = dto.message ?? '';
  }
}
