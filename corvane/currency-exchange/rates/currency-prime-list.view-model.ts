/*
 * Prepares the firm rates for display: each pair gets the difference between its two rates, as
 * text and in percent. The list adds the time at which it was built and passes on the bank's
 * result fields. Without a list or an item the defaults remain, so the page gets an empty list or
 * zero differences.
 */
import { dateToTimeString, formatDateString } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { CurrencyPairRatePrimeModel, ExchangeRatePrimeItemModel } from './currency-pair-rate-prime.model';

/** A pair with the difference between the bank's two rates. */
export class CurrencyPrimeItemViewModel {
  BaseCurr = '';
  ContCurr = '';
  CurrAsk = '';
  CurrBid = '';
  CurrDiff = '0';
  /** In percent of the average of the two rates. */
  CurrDiffPercent = 0;

  constructor(item?: ExchangeRatePrimeItemModel) {
    if (!item) return;
    this.BaseCurr = item.BaseCurr;
    this.ContCurr = item.ContCurr;
    this.CurrAsk = item.CurrAsk;
    this.CurrBid = item.CurrBid;
    const [ask, bid] = [parseNumber(item.CurrAsk), parseNumber(item.CurrBid)];
    // The difference is written with as many decimals as the bid: 81.25 against 80.05 gives
    // "1.20". Rounding also removes the floating-point remainder.
    const decimals = item.CurrBid.split('.')[1]?.length ?? 0;
    if (bid !== ask) this.CurrDiff = (bid - ask).toFixed(decimals);
    // Rates of 79 and 81 give 2 / 80 * 100 = 2.5. A missing rate is 0 and leaves 0 percent; two of
    // them would otherwise divide 0 by 0.
    if (ask && bid) this.CurrDiffPercent = ((bid - ask) / ((ask + bid) / 2)) * 100;
  }
}

/** The current firm rates. */
export class CurrencyPrimeListViewModel {
  readonly InfoMessage = 'Курсы меняются в течение дня. Курс зависит от суммы сделки. Можно установить желаемый курс и оставить заявку.';
  readonly InfoDateString: string;
  readonly RateList: CurrencyPrimeItemViewModel[];
  readonly Message?: string;
  readonly MessageDetails?: string;
  readonly ResultCode?: string | number;
  readonly Success?: string | boolean;

  constructor(list?: CurrencyPairRatePrimeModel | null) {
    // The phone's time, read once so that date and time belong to the same moment.
    const now = new Date();
    this.InfoDateString = `${formatDateString(now, false)}, ${dateToTimeString(now)}`;
    this.RateList = (list?.ExchangeRateList ?? []).map((item) => new CurrencyPrimeItemViewModel(item));
    this.Message = list?.Message;
    this.MessageDetails = list?.MessageDetails;
    this.ResultCode = list?.ResultCode;
    this.Success = list?.Success;
  }
}
