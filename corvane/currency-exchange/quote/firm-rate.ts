import { isSet } from 'corvane/core/utils/flag.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentModules } from 'corvane/document/core/document-modules.enum';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';

/** The data that the bank needs for a firm rate. Currencies are letter codes. */
export interface FirmRateRequest {
  docModule: DocumentModules;
  docType: DocumentTypes;
  /** "0" when the money stays in this bank. */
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
  /** Validity in seconds from `sendTime`, which is in Moscow time without a zone. */
  activeTime?: number | string;
  sendTime?: string;
  /** The seconds that are left when the answer is sent. */
  correctedActiveTime?: number | string;
  isError?: boolean | string;
  message?: string;
}

/** The bank's answer: a rate that is valid for some seconds, or the reason for a refusal. Without data the request has failed. */
export class CurrencyRatePrimeCorporateModel {
  /** The id of the rate, which the order refers to. */
  RateId?: string;
  Price?: number;
  Rate?: number;
  /** The calculated amount of the other side. */
  Amount?: number;
  /** True when the rate is the price of the bought currency, false for that of the sold one. */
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
