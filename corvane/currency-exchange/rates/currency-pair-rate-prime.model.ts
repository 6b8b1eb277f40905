/*
 * Turns the bank's answer with the firm rates into models whose fields have one form, whichever
 * way the answer writes them. The list model builds an item model for each pair and copies the
 * result fields unchanged. Rates stay text, while the priority becomes a number and the flag a
 * boolean.
 */
import { unifyRuble } from 'corvane/core/models/money';
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';

export interface ExchangeRatePrimeItemDto {
  baseCurr: string;
  contCurr: string;
  currAsk?: string | number;
  currBid?: string | number;
  cbAvailable?: boolean | string;
  priority?: string | number;
}

export interface CurrencyPairRatePrimeDto {
  exchangeRateList?: ExchangeRatePrimeItemDto | ExchangeRatePrimeItemDto[];
  message?: string;
  messageDetails?: string;
  resultCode?: string | number;
  /** "false" marks an answer without valid data. */
  success?: string | boolean;
}

/** The bank's two rates of a pair, for one unit of the base currency. */
export class ExchangeRatePrimeItemModel {
  BaseCurr: string;
  ContCurr: string;
  CurrAsk: string;
  CurrBid: string;
  /** The pair can also be exchanged at the central bank's rate. */
  CbAvailable: boolean;
  Priority: number;

  constructor({ baseCurr, cbAvailable, contCurr, currAsk, currBid, priority }: ExchangeRatePrimeItemDto) {
    this.BaseCurr = unifyRuble(baseCurr);
    this.ContCurr = unifyRuble(contCurr);
    // An absent, empty or zero rate becomes "0". A text such as "80.10" keeps its last zero, from
    // which the list's view model counts the decimals.
    this.CurrAsk = String(currAsk || '0');
    this.CurrBid = String(currBid || '0');
    this.CbAvailable = isSet(cbAvailable);
    this.Priority = parseNumber(priority);
  }
}

/** Today's firm rates. */
export class CurrencyPairRatePrimeModel {
  ExchangeRateList: ExchangeRatePrimeItemModel[];
  Message?: string;
  MessageDetails?: string;
  ResultCode?: string | number;
  Success?: string | boolean;

  constructor({ exchangeRateList, message, messageDetails, resultCode, success }: CurrencyPairRatePrimeDto) {
    // A single pair may come as an object instead of a list, so it is made an array before `map`.
    this.ExchangeRateList = assertArray<ExchangeRatePrimeItemDto>(exchangeRateList).map((item) => new ExchangeRatePrimeItemModel(item));
    this.Message = message;
    this.MessageDetails = messageDetails;
    this.ResultCode = resultCode;
    // Copied as it came: the text "false" is truthy, so compare the value instead of testing it
    // directly.
    this.Success = success;
  }
}
